using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Changes the equipment, talismans and tactics of heroes. The client has already made the change, so it gets no data.
public partial class ServerSession
{
    private static readonly Dictionary<EquipmentSlotEnum, int> HeroEquipmentCapacity =
        EquipmentSlots.OfHero.CountBy(slot => slot).ToDictionary();

    [RemotingMethod(nameof(Calls.EquipEquipment))]
    public void EquipEquipment(Msg.HeroEquipRequest request)
    {
        Hero hero = GetHeroToEquip(request.HeroId);
        EquipmentItem? replaced = hero.Equipment.Items.GetValueOrDefault(request.Index);
        if (replaced?.Id == request.EquipmentId) return; // the hero already wears this item

        var item = modelPlayer.Inventory.EquipmentInventory.GetItem<EquipmentItem>(request.EquipmentId);
        EquipmentItem[] kept = [.. hero.Equipment.Items.Values.Where(other => other != replaced)];

        // If an update of the tables has moved an item to another slot, the hero still wears it in the old one, where it can be replaced.
        if (replaced?.Slot != item.Slot && kept.Count(other => other.Slot == item.Slot) >= HeroEquipmentCapacity[item.Slot])
            throw new InvalidOperationException($"You have already full inventory for this type {item.Slot}");
        if (item.Slot == EquipmentSlotEnum.Weapon && item.Type != hero.ClassWeapon)
        {
            throw new InvalidOperationException(
                $"You try equip wrong item type! hero weapon type - {hero.ClassWeapon}, you try equip - {item.Type}");
        }

        if (kept.Any(other => other.Type == item.Type))
            throw new InvalidOperationException("You try equip item type which already equipped - " + item.Type);

        if (replaced is not null) UnequipEquipment(hero, request.Index);
        modelPlayer.Inventory.Take(item.Id, out _);
        hero.EquipEquipment(request.Index, item);
    }

    [RemotingMethod(nameof(Calls.UnequipEquipment))]
    public void UnequipEquipment(Msg.HeroEquipRequest request) => UnequipEquipment(GetHeroToEquip(request.HeroId), request.Index);

    [RemotingMethod(nameof(Calls.EquipTalisman))]
    public void EquipTalisman(Msg.HeroEquipRequest request)
    {
        Hero hero = GetHeroToEquip(request.HeroId);
        TalismanItem? replaced = hero.Talismans.Items.GetValueOrDefault(request.Index);
        if (replaced?.Id == request.EquipmentId) return; // the hero already wears this item

        var talisman = modelPlayer.Inventory.TalismansInventory.GetItem<TalismanItem>(request.EquipmentId);
        if (hero.Talismans.Items.Values.Count(other => other != replaced) >= hero.TalismanCount)
            throw new InvalidOperationException("You have already full inventory for talismans");

        if (replaced is not null) UnequipTalisman(hero, request.Index);
        modelPlayer.Inventory.Take(talisman.Id, out _);
        hero.EquipTalisman(request.Index, talisman);
    }

    [RemotingMethod(nameof(Calls.UnequipTalisman))]
    public void UnequipTalisman(Msg.HeroEquipRequest request) => UnequipTalisman(GetHeroToEquip(request.HeroId), request.Index);

    [RemotingMethod(nameof(Calls.SetSelectedTacticInHero))]
    public void SetSelectedTacticInHero(Msg.SetTacticOnHeroRequest request)
    {
        Hero hero = modelPlayer.Heroes.Find(request.HeroId) ?? throw HeroNotFound(request.HeroId);
        hero.SelectedTactic = request.TacticId;
    }

    private static NullReferenceException HeroNotFound(ulong id) => new($"Hero with Id {id} not found!");

    private Hero GetHeroToEquip(ulong id) => FindIdleHero(id) ?? throw HeroNotFound(id);

    private void UnequipEquipment(Hero hero, int index)
    {
        EquipmentItem item = hero.Equipment.Items.GetValueOrDefault(index)
            ?? throw new NullReferenceException($"Hero dont contain item on index {index}!");
        hero.UnequipEquipment(index);
        modelPlayer.Inventory.Put(item, out _, force: true);
    }

    private void UnequipTalisman(Hero hero, int index)
    {
        TalismanItem talisman = hero.Talismans.Items.GetValueOrDefault(index)
            ?? throw new NullReferenceException($"Hero dont contain talisman on index {index}!");
        hero.UnequipTalisman(index);
        modelPlayer.Inventory.Put(talisman, out _, force: true);
    }
}
