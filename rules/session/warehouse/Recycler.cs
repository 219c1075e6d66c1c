using Yield = Brassfold.Cinderlot.Lib.ServerSession.InventoryChangeDelta;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Calculates the result of recycling an item, checks whether it fits, and gives it to the player.</summary>
public sealed class Recycler(IStuff stuff, Player player, DropGenerator drops)
{
    /// <summary>
    /// Calculates the result of recycling the given number of items. The contents of a chest can be random, and then differ in each call.
    /// </summary>
    public Yield YieldOf(Item item, int quantity)
    {
        if (quantity < 1) throw new ArgumentException(nameof(quantity));

        switch (item)
        {
            case EquipmentItem { IsUnique: true }:
                StuffEquipUniqueKeys unique = stuff.Get<StuffEquipUniqueKeys>().Row(item.Key);
                return new Yield(unique.ResourceSalvageType, unique.ResourceAmount);
            case EquipmentItem:
                EquipmentCommonTable common = stuff.Get<EquipmentCommonTable>().Row(item.Key);
                return new Yield(common.SalvageResourceType, common.SalvageResourceAmount);
            case ModItem mod:
                return new Yield(ResourceEnum.ElectronicParts, checked(quantity * stuff.GlobalVariables.Craft.ModSalvageValue[mod.Rarity]));
            case ContractItem contract:
                return new Yield(CurrencyEnum.Soft, checked(quantity * contract.SalvageSoft));
            case BlueprintItem blueprint:
                return new Yield(CurrencyEnum.Soft, checked(quantity * blueprint.SalvageSoft));
            case ChestItem:
                return drops.ProcessDrop(stuff.Get<ChestContent>().WithKey(item.Key), quantity);
            default:
                throw new NotSupportedException($"Recycling {item.GetType().FullName} item is not supported");
        }
    }

    /// <summary>
    /// Checks the warehouse tabs that may receive the contents of a chest. Free space for one item is enough, even if the chest contains
    /// more.
    /// </summary>
    public RecycleResultEnum CheckRoomForContent(Item item)
    {
        if (item is not ChestItem { ForcePut: false }) return RecycleResultEnum.Success;

        if (MayOverfill(player.Inventory.GeneralInventory, item.Key)) return RecycleResultEnum.NotEnoughGeneralInventorySpace;
        if (MayOverfill(player.Inventory.EquipmentInventory, item.Key)) return RecycleResultEnum.NotEnoughEquipmentInventorySpace;
        return RecycleResultEnum.Success;
    }

    public bool CanFitRecycleResult(Yield result) => player.ResourcesHolder.CanFit(result.ResourceSums());

    /// <summary>The number of items in the stack that can be recycled before the player's storage for a resource is full.</summary>
    public int CalculateRecycleQuantity(StackableItem stack)
    {
        int quantity = stack.Count;
        foreach ((ResourceEnum type, float perUnit) in YieldOf(stack, 1).Resources)
        {
            float fitting = MathF.Floor(player.ResourcesHolder.RoomFor(type) / perUnit);
            quantity = Math.Min(quantity, float.IsFinite(fitting) ? int.CreateSaturating(fitting) : 0);
        }

        return quantity;
    }

    /// <summary>
    /// Gives the result to the player. Items are always added. Resources that do not fit are lost, unless <paramref name="forcePut"/> is
    /// true.
    /// </summary>
    public Received ProcessRecycleResult(Yield result, bool forcePut)
    {
        ItemsHolder.PutResult items = player.Inventory.Put(result.Items, force: true);
        player.Currencies.Add(result.Currencies, out Currencies.AddResult currencies);

        KeyValuePair<ResourceEnum, float>[] fitting =
        [
            .. from sum in result.ResourceSums()
               let amount = forcePut ? sum.Value : Math.Min(sum.Value, player.ResourcesHolder.RoomFor(sum.Key))
               where amount > 0
               select KeyValuePair.Create(sum.Key, amount),
        ];
        player.ResourcesHolder.Add(fitting, out ResourcesHolder.AddResult resources, forcePut);

        foreach (Drawing drawing in result.Drawings)
        {
            player.Workshop.Learn(drawing);

            // If the workshop already contains this design, the line above has unlocked the workshop's own object. The response to the
            // client contains the object from the drop, so this one must be unlocked, too.
            drawing.Unlocked = true;
        }

        return new Received(items, currencies, resources);
    }

    private bool MayOverfill(LimitedItemsHolder tab, string chestKey) => tab.FreeSpace < 1 && stuff.Get<ChestContent>().WithKey(chestKey)
        .SelectMany(row => row.DropType == ItemDropType.DTable
            ? stuff.Get<DropTable>().WithKey(row.DropKey).Select(drawn => drawn.DropType)
            : [row.DropType])
        .Any(drop => DropTraits.Of(drop).Item is { } kind && player.Inventory.GetItemsHolder(kind) == tab);

    /// <summary>The changes that a recycling result has made for the player.</summary>
    public sealed record Received(ItemsHolder.PutResult Items, Currencies.AddResult Currencies, ResourcesHolder.AddResult Resources);
}
