using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Model.Avanpost;

public interface INpcModel
{
    string Name { get; }
    string IconKey { get; }
    string WelcomeLocaleKey { get; }
    IReadOnlyModelItemList<IQuestModel> Quests { get; }
    IReadOnlyModelItem<bool> Notification { get; }
    void OnClick();
}

/// <summary>A character at the outpost who gives quests.</summary>
public sealed class NpcModel(NPCKeysStuff keys, INpcWindowModel window) : INpcModel
{
    private readonly ModelItemList<QuestModel> quests = [];
    private readonly ModelItem<bool> notification = new(false);

    public string Id => keys.Key;

    public string Name => keys.LocalizationKey;

    public string IconKey => keys.IconKey;

    public string WelcomeLocaleKey => keys.WelcomeMessage;

    public IReadOnlyModelItemList<IQuestModel> Quests => quests;

    public IReadOnlyModelItem<bool> Notification => notification;

    public void OnClick() => window.OpenQuestDialogue(Id);

    public void UpdateQuest(IQuestState state, string welcomeMessage)
    {
        if (quests.FirstOrDefault(known => known.Id == state.ID) is { } quest)
        {
            quest.SetState(state.State);
            quest.SetNotification(state.Notification);
        }
        else
        {
            quests.Add(new QuestModel(state.ID, welcomeMessage, state.State, state.Notification));
        }

        notification.Set(quests.Any(known => known.Notification.Value));
    }
}
