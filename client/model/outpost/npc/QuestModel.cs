namespace Brassfold.Cinderlot.Model.Avanpost;

public interface IQuestState
{
    int ID { get; }
    QuestStateEnum State { get; }
    bool Notification { get; }
}

/// <summary>The state of a quest, as the server has last sent it.</summary>
public sealed record QuestState(int ID, QuestStateEnum State, bool Notification) : IQuestState;

public interface IQuestModel
{
    int Id { get; }

    /// <summary>The key of the text with which the player asks the character for the quest.</summary>
    string WelcomeMessage { get; }

    IReadOnlyModelItem<QuestStateEnum> State { get; }
    IReadOnlyModelItem<bool> Notification { get; }

    /// <summary>Whether the quest is available or has already been started.</summary>
    bool IsOffered { get; }
}

/// <summary>A quest that a character at the outpost gives.</summary>
public sealed class QuestModel(int id, string welcomeMessage, QuestStateEnum state, bool notification) : IQuestModel
{
    private readonly ModelItem<QuestStateEnum> state = new(state);
    private readonly ModelItem<bool> notification = new(notification);

    public int Id => id;

    public string WelcomeMessage => welcomeMessage;

    public IReadOnlyModelItem<QuestStateEnum> State => state;

    public IReadOnlyModelItem<bool> Notification => notification;

    public bool IsOffered => state.Value is QuestStateEnum.Available or QuestStateEnum.Active;

    public void SetState(QuestStateEnum value) => state.Set(value);

    public void SetNotification(bool value) => notification.Set(value);
}
