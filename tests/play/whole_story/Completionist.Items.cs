using Brassfold.Cinderlot.Lib.Model.Workshop;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Tavern;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Play;

// This part gives the player money, manuals and equipment with developer tools, so that he can concentrate on the story. He must earn the
// items for quests without these tools.
internal sealed partial class Completionist
{
    private const string Stamp = "questitem_stamp";
    private const string Vest = "armor_road_vest";
    private const string Manual = "questitem_manual";

    // The items that the player gets from the tutorials about training heroes and about workers in the manor.
    private const string TrainedHero = "questitem_chalk_tick";
    private const string StaffedManor = "questitem_work_roll";

    private const int Plenty = 1_000_000;

    private static readonly CurrencyEnum[] Money = [CurrencyEnum.Soft, CurrencyEnum.Hard, CurrencyEnum.Exp];
    private static readonly ResourceEnum[] Stores =
        [ResourceEnum.Fuel, ResourceEnum.Scrap, ResourceEnum.Parts, ResourceEnum.ElectronicParts];
    private static readonly TimeSpan UntilNextBoard = TimeSpan.FromHours(25);

    private bool hasEquipment;

    private void AddMoney()
    {
        foreach (CurrencyEnum currency in Money) Game.Await(Game.Session.ForceCurrency(currency, Plenty));
        foreach (ResourceEnum resource in Stores) Game.Await(Game.Session.ForceResource(resource, Plenty));
        if (!Has(Manual, 100)) Game.Await(Game.Session.CreateItem(new(ItemEnum.QuestItem, 1000, Manual)));
    }

    /// <summary>Prepares for stronger enemies. Enlarges the storage if it cannot contain the price of the next tavern upgrade.</summary>
    private void PrepareForBattles()
    {
        AddMoney();
        if (!hasEquipment && !Diary.MissingActions.Contains(PlayerAction.Craft)) CreateEquipment();

        IPriceItemViewModel biggerTavern = Game.Get<ITavernUpgradeViewModel>().UpgradeCost;
        if (!IsOpen<IManorBuildingViewModel>() || biggerTavern.CanPayPrice.Value || biggerTavern.Price.Value is null) return;

        UpgradeStorage(ResourceEnum.Scrap);
        AddMoney();
    }

    /// <summary>Creates one good item of each kind. The player equips the heroes with them.</summary>
    private void CreateEquipment()
    {
        hasEquipment = true;
        foreach (string piece in Game.Await(Game.Session.GetEquipmentKeys()).Common)
            Game.Await(Game.Session.CraftCommonEquipment(piece, blacksmithLevel: 1, RarityEnum.Legendary, []));
    }

    /// <summary>Gets an item that a later dialogue option requires, if the player lacks it and can get it in town.</summary>
    private bool TryToGetItem()
    {
        QuestData.Condition? demand = guide.GetConditions(task, EventID.PlayerHasItem)
            .FirstOrDefault(demand => (demand.EntityID == Stamp || CanMake(demand.EntityID)) && !Has(demand.EntityID, demand.Value));
        if (demand is not null) Obtain(demand.EntityID);
        return demand is not null;
    }

    private void Obtain(string item)
    {
        AddMoney();
        if (item == nameof(CurrencyEnum.VictoryToken)) FightInArena();
        else if (item == Vest) CraftVest();
        else if (item == TrainedHero) ImproveHeroes();
        else if (item == StaffedManor) AddWorkers();
        else if (CanMake(item)) Craft(item);
        else if (!TryJobs()) Wait(UntilNextBoard);
    }

    private bool Has(string item, float amount) =>
        Record.Quests.Entities.Match(EventID.PlayerHasItem.LocalID, item, action: false, Predicates.MoreOrEqual, amount);

    private bool CanMake(string item) => Record.Workshop.Receipts.Values
        .Any(recipe => recipe is Drawing { Unlocked: true, Product: ItemProduct product } && product.ItemKey == item);
}
