using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Quests.Client;

namespace Brassfold.Cinderlot.Model.Client;

// This part starts what the active quest requires after each update from the server: a dialogue, a battle or nothing.
public sealed partial class ClientSession
{
    private static TNote CreateChangedItemsNote<TNote>(
        IEnumerable<Msg.Item> items, IEnumerable<KeyValuePair<int, int>> currencies, IEnumerable<Msg.ResourceInfoResponse> resources)
        where TNote : ChangedItemsQuestMenuNote, new() => new()
        {
            Items = [.. items.Select(ItemFactory.GetItem)],
            Currencies = currencies.KeyedBy<CurrencyEnum, int>(),
            Resources = resources.Select(resource => KeyValuePair.Create(resource.Type, (int)resource.Count)).KeyedBy<ResourceEnum, int>(),
        };

    private void UpdateActiveQuest(Msg.QuestsResponse response, bool inbattle)
    {
        IQuestManagerInternal quests = Models.QuestManager;
        foreach (Msg.Quest changed in response.Quests.Where(quest => !quest.IgnoreAnalytics))
        {
            OxmireAnalytics.Report(() => new QuestStageChanged(changed.ID, changed.Current));
            if (changed.State != (int)QuestStateEnum.Complete) continue;

            quests.TryRemoveLog(changed.ID);
            OxmireAnalytics.Report(() => new QuestEnd(changed.ID));
        }

        if (response.Quests.FirstOrDefault(quest => quest.IsActive) is not { } active)
        {
            quests.ClearDialogueNotes();
            Models.NpcWindowModel.ClearDialogueNotes();
            DialogueHistory.Clear();
            quests.StopDialogue();
            return;
        }

        if (active.InBattle)
        {
            if (!inbattle) Models.MapModel.StartQuestFight();
            quests.StopDialogue();
        }
        else
        {
            ContinueDialogue(active, isRewardPending: response.Quests.Any(HasReward));
        }

        quests.Active = active.ID;
    }

    private void ContinueDialogue(Msg.Quest active, bool isRewardPending)
    {
        IQuestManagerInternal quests = Models.QuestManager;
        if (active.ID != quests.Active)
        {
            quests.ClearDialogueNotes();
            Models.NpcWindowModel.ClearDialogueNotesIfAnotherQuest(active.ID);

            // The dialogue of the previous quest closes if the new one has no text, or if a reward is waiting. The reward is shown before
            // the next dialogue opens.
            if (active.Dialogue is null || isRewardPending) quests.StopDialogue();
        }

        if (active.Dialogue is not { } dialogue) return;

        if (active.ThrowRandom) quests.ThrowRandom();
        foreach (IQuestMenuNote note in CreateConsumedNotes(active)) quests.AddDialogueNote(note);

        // The server sends the text of an open dialogue again when another quest changes. The text is added only if the dialogue does not
        // contain it yet.
        IQuestMenuNote text = Models.NoteFactory.CreateNpcQuestMenuNote(dialogue);
        if (!active.IgnoreAnalytics || !quests.HasDialogueNote(text)) ShowDialogueNote(text);

        // Rewards come after the text, because the text explains them.
        foreach (IQuestMenuNote note in CreateAddedNotes(active)) quests.AddDialogueNote(note);
        if (!active.IgnoreAnalytics || !quests.IsAnswered) quests.SetDialogueOptions([.. dialogue.Options.Select(OptionFactory.Create)]);
        if (active.GivenCurrencies.Count > 0) quests.AddMoneyInDialogue(active.GivenCurrencies.KeyedBy<CurrencyEnum, int>());
        quests.StartDialogue();
    }

    private void ShowDialogueNote(IQuestMenuNote text)
    {
        IReadOnlyModelItemList<IQuestMenuNote> notes = Models.QuestManager.DialogueNotes;
        if (notes.Count == 0)
            foreach (IQuestMenuNote earlier in DialogueHistory.FindEarlierNotes(text)) Models.QuestManager.AddDialogueNote(earlier);

        Models.QuestManager.AddDialogueNote(text);
        DialogueHistory.Save(notes);
    }

    private IEnumerable<IQuestMenuNote> CreateConsumedNotes(Msg.Quest quest)
    {
        var consumed = CreateChangedItemsNote<ConsumedItemsQuestMenuNote>(
            quest.ConsumedItems, quest.ConsumedCurrencies, quest.ConsumedResources);
        if (!consumed.IsEmpty) yield return consumed;
        if (quest.ChangeHp != 0 && Models.MapModel.CarOnMap is not null)
            yield return new ChangeHpQuestMenuNote(quest.ChangeHp, Models.MapModel.HeroesOnMap);
    }

    private static IEnumerable<IQuestMenuNote> CreateAddedNotes(Msg.Quest quest)
    {
        var given = CreateChangedItemsNote<AddedItemsQuestMenuNote>(quest.GivenItems, quest.GivenCurrencies, quest.GivenResources);
        if (!given.IsEmpty) yield return given;
        if (quest.Buildings?.Unlocked is [_, ..] opened)
            yield return new BuildingsOpenedQuestMenuNote(opened.Select(type => (BuildingType)type));
        if (quest.AddMaxWorkers.Count > 0) yield return new AddedWorkplacesQuestMenuNote(quest.AddMaxWorkers.KeyedBy<ResourceEnum, int>());
    }

    /// <summary>Converts the options of a dialogue from a message to the client's options.</summary>
    public static class OptionFactory
    {
        public static Option Create(Msg.DialogueOption option) =>
            new(option.ID, option.Key, option.ShortKey, [.. option.Conditions.Select(Create)]);

        private static Condition Create(Msg.DialogueCondition condition) =>
            new((ushort)condition.ID, [.. condition.Values], condition.Available, PriceFactory.FindPrice(condition.Requirements));
    }
}
