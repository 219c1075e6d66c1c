using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Reward;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void SetQuestDowntownEntry();
    void SetQuestDialogueOption(string optionID);
    void SetQuestInteractiveReached(string interactiveID, int stepsTaken);
    void SetPlayerQuestActivated(int questID);
}

public sealed partial class ResponseHandlerModel
{
    public IQuestManagerInternal QuestManager => Get<IQuestManagerInternal>();

    public NoteFactory NoteFactory => Get<NoteFactory>();

    public IDowntownModelInternal DowntownModel => Get<IDowntownModelInternal>();

    public IAccessibilityStatesModel AccessibilityStatesModel => Get<IAccessibilityStatesModel>();
}

// This part handles the quests of the story, which run on the server. The client reports the player's actions and applies the changes that
// the server sends.
public sealed partial class ClientSession
{
    public void SetQuestDowntownEntry() => Send(Calls.SetQuestDowntownEntry);

    public void SetQuestDialogueOption(string optionID)
    {
        ReportQuestOption(optionID);
        Send(Calls.SetQuestDialogueOption, optionID);
    }

    public void SetQuestInteractiveReached(string interactiveID, int stepsTaken) =>
        Send(Calls.SetQuestInteractiveReached, new Msg.InteractiveReachedRequest(interactiveID, stepsTaken));

    public void SetPlayerQuestActivated(int questID) => Send(Calls.SetPlayerQuestActivated, questID);

    [RemotingMethod(nameof(Pushes.UpdateQuests))]
    public void UpdateQuests(Msg.QuestsResponse response) => ApplyQuests(response, inbattle: false, fromInit: false);

    private static bool HasReward(Msg.Quest quest) =>
        quest.RewardedItems.Count + quest.RewardedCurrencies.Count + quest.RewardedResources.Count > 0;

    private void SetQuestsStartData(Msg.PlayerInitData playerData)
    {
        NPCKeysStuff[] npcKeys =
            [.. playerData.NPCKeys.Select(npc => new NPCKeysStuff(npc.Key, npc.IconKey, npc.WelcomeMessage, npc.LocalizationKey))];
        Models.NoteFactory.SetNpcKeys(npcKeys);
        Models.NpcWindowModel.SetStartData(
            npcKeys,
            playerData.NPCQuest.Select(row => new NpcWindowModel.NPCQuestStuff(row.Npc, row.Location, row.QuestId, row.WelcomeMessage)));

        // The server sends only the last text of an open dialogue again. The old texts are deleted here, and the client later adds the ones
        // that it has saved.
        Models.NpcWindowModel.ClearDialogueNotes();
        Models.QuestManager.ClearDialogueNotes();

        // The list of quests does not contain the finished ones, so their last stages are set separately.
        foreach ((int quest, int stage) in playerData.Quests.Finished) Models.QuestManager.SetStage(quest, stage);
        Models.QuestManager.RemoveLogsExcept(playerData.Quests.Quests.Where(quest => quest.Log is not null).Select(quest => quest.ID));

        if (!playerData.Map.OnMap && playerData.Quests.Quests.Any(quest => quest.InBattle))
            Log.Error($"Quests graph corruption detected (InBattle is true while Downtown is true) {playerData.Quests.Quests}");

        ApplyQuests(playerData.Quests, inbattle: playerData.BattleInitData is not null, fromInit: true);
        Models.QuestManager.SetFavoriteQuestsFromPrefs();
    }

    private void SetDowntownStartData(Msg.Downtown downtown) =>
        Models.DowntownModel.SetStartData(
            downtown.Buildings.Select(building => KeyValuePair.Create((BuildingType)building.Type, building.Locked)));

    /// <summary>
    /// Removes the data that the models keep after a logout. Called when another player has logged in or the player's data were deleted.
    /// </summary>
    private void ClearLastPlayer()
    {
        Models.QuestManager.Clear();
        Models.RewardModel.Clear();
        Models.AddedStatsWindow.Clear();
        Models.TutorialModel.Clear();
        Models.GarageModel.ClearHeroes();
        Models.TavernModel.ClearAllFilters();
        Models.TavernModel.SetFilter();
        Models.LootSyncModel.SetTrunkItems([]);
    }

    private void ApplyQuests(Msg.QuestsResponse response, bool inbattle, bool fromInit)
    {
        Log.Info(response.ToString());
        if (response.Quests.Count == 0)
        {
            // After a login, the player's milestones must unlock features even if no quest is running. An open dialogue must be closed,
            // because it may have ended while the client was offline.
            if (fromInit) ApplyNoQuests(response);
            if (response.Downtown) Models.AccessibilityStatesModel.TryOpen();
            if (response.Interactive) Models.MapModel.CheckCell();
            return;
        }

        Models.NpcWindowModel.UpdateQuests(
            response.Quests.Select(quest => new QuestState(quest.ID, (QuestStateEnum)quest.State, quest.Notification)));
        foreach (Msg.Quest quest in response.Quests)
        {
            Models.QuestManager.SetStage(quest.ID, quest.Current);
            ApplyQuestToWorld(quest);
            ApplyQuestGoods(quest);
            ShowQuestRewards(quest);
        }

        UpdateActiveQuest(response, inbattle);
        var stages = new QuestStages(response);
        Models.TutorialModel.UpdateQuests(stages, fromInit);
        if (!fromInit) Models.VantorelleEventHandler.UpdateQuests(stages.HasStageExact);

        // Lets the car drive on if the quest has opened neither a dialogue nor a battle.
        if (response.Interactive) Models.MapModel.CheckCell();
    }

    private void ApplyNoQuests(Msg.QuestsResponse response)
    {
        Models.QuestManager.StopDialogue();
        Models.TutorialModel.UpdateQuests(new QuestStages(response), fromInit: true);
    }

    private void ApplyQuestToWorld(Msg.Quest quest)
    {
        if (quest.Spawns is { } spawns) ApplyQuestSpawns(spawns);
        if (quest.Log is { } log) Models.QuestManager.UpdateLog(new QuestLog(quest.ID, log.Title, log.Description, log.Location));
        if (quest.Locations.Count > 0) ApplyQuestLocations(quest.Locations);

        if (quest.Buildings is { All: true }) Models.DowntownModel.SetBuildingsLocked(false);
        foreach (int building in quest.Buildings?.Unlocked ?? []) Models.DowntownModel.SetBuildingLocked((BuildingType)building, false);

        foreach ((int resource, int workers) in quest.AddMaxWorkers) Models.ManorModel.AddMaxWorker((ResourceEnum)resource, workers);

        if (quest.ChangeHp != 0) Models.MapModel.ChangeHeroesHealth(quest.ChangeHp);
        if (quest.GoToLocation is { } target) ApplyQuestMove(target);
    }

    private void ApplyQuestGoods(Msg.Quest quest)
    {
        ChangeItemsContainer(Models.WarehouseModel, quest.InventoryChangedItems);

        if (Models.MapModel.CarOnMap is { } car) ChangeItemsContainer(car, quest.CarChangedItems);
        AddCurrencies(quest.RewardedCurrencies
            .Concat(quest.GivenCurrencies)
            .Concat(quest.ConsumedCurrencies.Select(spent => KeyValuePair.Create(spent.Key, -spent.Value)))
            .AggregateBy(entry => entry.Key, 0, (sum, entry) => sum + entry.Value));

        IEnumerable<KeyValuePair<int, float>> resources = Amounts(quest.RewardedResources.Concat(quest.GivenResources))
            .Concat(Amounts(quest.ConsumedResources, sign: -1))
            .AggregateBy(entry => entry.Key, 0f, (sum, entry) => sum + entry.Value);
        foreach ((int resource, float net) in resources)
        {
            if (net > 0) Models.PlayerResourcesModel.AddResources((ResourceEnum)resource, net, force: true);
            if (net < 0) SubtractResource((ResourceEnum)resource, -net);
        }
    }

    /// <summary>Only displays rewards: promised ones in the quest log, received ones in a window.</summary>
    private void ShowQuestRewards(Msg.Quest quest)
    {
        if (quest.AddedRewardItems.Count + quest.AddedRewardCurrencies.Count + quest.AddedRewardResources.Count > 0)
        {
            Models.QuestManager.UpdateLogReward(
                quest.ID,
                quest.AddedRewardItems.Select(ItemFactory.GetItem),
                quest.AddedRewardCurrencies.KeyedBy<CurrencyEnum, int>(),
                Amounts(quest.AddedRewardResources).KeyedBy<ResourceEnum, float>());
        }

        if (!HasReward(quest)) return;

        ShowReward(new RewardArgs(RewardSourceEnum.Quests)
        {
            Items = [.. quest.RewardedItems.Select(ItemFactory.GetItem)],
            Currency = ToCurrencyInfos(quest.RewardedCurrencies),
            Resources = ToResourceInfos(Amounts(quest.RewardedResources)),
        });
    }
}
