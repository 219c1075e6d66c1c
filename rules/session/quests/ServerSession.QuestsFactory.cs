using System.Globalization;
using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Model.Quests;
using Graph = Brassfold.Cinderlot.Lib.Storage.Quests;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>
    /// Describes quests to the client. This happens after their effects were applied, so the messages contain the player's current state.
    /// </summary>
    internal sealed class QuestsFactory(Player player, IStuff stuff)
    {
        public static Msg.QuestsResponse GetQuestResponse(
            IEnumerable<QuestInfo> quests, Player player, IStuff stuff, bool interactive, bool downtown) =>
            new() { Quests = { quests.Select(new QuestsFactory(player, stuff).GetQuest) }, Interactive = interactive, Downtown = downtown };

        private static Dictionary<int, int> ByNumber<TKey>(IReadOnlyDictionary<TKey, int>? amounts) where TKey : Enum =>
            amounts?.ToDictionary(pair => (int)(object)pair.Key, pair => pair.Value) ?? [];

        private static IEnumerable<Msg.ResourceInfoResponse> GetResources(IReadOnlyDictionary<ResourceEnum, float>? amounts) =>
            amounts?.Select(pair => new Msg.ResourceInfoResponse((int)pair.Key, pair.Value)) ?? [];

        private Msg.Quest GetQuest(QuestInfo quest) => new()
        {
            ID = quest.ID,
            State = (int)quest.State,
            Current = quest.Stage,
            IsActive = quest.IsActive,
            Log = quest.Log?.WithCurrentTexts(stuff.Quests.Single(story => story.ID == quest.ID)) is { } entry
                ? new(entry.Title, entry.Description, entry.Location)
                : null,
            Dialogue = quest.Dialogue is { } dialogue
                ? new(dialogue.ID, dialogue.Key, dialogue.HasIcon, GetDialogueOptions(dialogue))
                : null,
            Spawns = GetQuestSpawns(quest),
            InBattle = quest.Battle is not null,
            Locations = { quest.Location is null ? [] : player.Garage.OpenLocations.Select(MapMessagesFactory.GetLocation) },
            Buildings = quest.Building is { } opened ? new(opened.All, opened.Buildings.Select(building => (int)building)) : null,
            ThrowRandom = quest.ThrowRandom,
            AddedRewardItems = { GetItems(quest.AddedRewardItems) },
            AddedRewardCurrencies = { ByNumber(quest.AddedRewardCurrencies) },
            AddedRewardResources = { GetResources(quest.AddedRewardResources) },
            RewardedItems = { GetItems(quest.RewardedItems) },
            RewardedCurrencies = { ByNumber(quest.RewardedCurrencies) },
            RewardedResources = { GetResources(quest.RewardedResources) },
            GivenItems = { GetItems(quest.GivenItems) },
            GivenCurrencies = { ByNumber(quest.GivenCurrencies) },
            GivenResources = { GetResources(quest.GivenResources) },
            ConsumedItems = { GetItems(quest.ConsumedItems) },
            ConsumedCurrencies = { ByNumber(quest.ConsumedCurrencies) },
            ConsumedResources = { GetResources(quest.ConsumedResources) },
            InventoryChangedItems = GetChanges(quest.InventoryChangedItems),
            CarChangedItems = GetChanges(quest.CarChangedItems),
            AddMaxWorkers = { ByNumber(quest.AddWorkers) },
            ChangeHp = player.CarOnMap is null ? 0 : quest.ChangeHp, // in town, quests do not change the health of heroes
            GoToLocation = GetGoToLocationResponse(quest.GotoLocation),
            IgnoreAnalytics = quest.IgnoreAnalytic,
            Notification = quest.Notification,
        };

        private IEnumerable<Msg.DialogueOption> GetDialogueOptions(DialogueInfo dialogue) =>
            from offered in dialogue.Options
            let option = offered.Option
            where option.IsVisible(player.Quests.Entities)
            select new Msg.DialogueOption(option.ID, option.LongKey, option.ShortKey, option.AvailabilityConditions.Select(GetCondition));

        private Msg.DialogueCondition GetCondition(Graph.ICondition condition)
        {
            string key = condition.Entity.ID;
            string value = condition.Value.ToString(CultureInfo.InvariantCulture);
            Msg.PriceMessage? requirements = condition.EventID == EventID.PlayerHasItem.LocalID ? GetRequirements(key, value) : null;
            return new Msg.DialogueCondition(condition.EventID, [key, value], condition.IsMatch(player.Quests.Entities), requirements);
        }

        private Msg.PriceMessage GetRequirements(string key, string value) =>
            int.TryParse(value, CultureInfo.InvariantCulture, out int amount)
                ? PriceMessageFactory.Create(new Price(PriceFactory.Create(GoodsList.GetPriceTypeByKey(key), key, amount, stuff)))
                : throw new ArgumentException($"Can't convert {value} to int");

        /// <summary>
        /// Returns only the objects that this step has placed or removed. The client gets all others with the map or earlier steps.
        /// </summary>
        private Msg.Spawns? GetQuestSpawns(QuestInfo quest)
        {
            if (quest.Spawn is not { } spawns || player.Map.Current is not { } map) return null;
            if (!spawns.HasImmediateSpawns() && spawns.SpawnsToRemove.Count == 0) return null;

            uint[] placed = [.. spawns.Where(spawn => spawn.Dirty).Select(spawn => spawn.GetSpawner(quest.ID).SpawnerID)];
            return new Msg.Spawns(
                map.Quests.Where(chip => placed.Contains(chip.SpawnerID)).Select(MapMessagesFactory.GetChip),
                map.Monsters.Where(chip => placed.Contains(chip.SpawnerID)).Select(MapMessagesFactory.GetChip),
                new QuestInfos(quest).GetSpawnsToRemove());
        }

        private IEnumerable<Msg.Item> GetItems(ItemsHolderGreedy? holder) =>
            holder is null ? [] : ItemMessageFactory.Create(holder.Items, stuff);

        private Msg.ItemsHolderChangeMessage? GetChanges(IEnumerable<ItemsHolder.IInventoryOperationResult>? results) =>
            results is null ? null : ItemsHolderChangeMessageFactory.Create(stuff, [.. results]);

        private Msg.MapInfoResponse? GetGoToLocationResponse(GotoLocationInfo? target) => target switch
        {
            null => null,
            { Changed: true } => MapMessagesFactory.GetMapInfoResponse(player.Map.MapInfo!, player.AdCooldowns, stuff),
            _ => MapMessagesFactory.GetMapInfoResponse(player.Map.MapInfo!.PlayerPosition),
        };
    }
}
