namespace Brassfold.Cinderlot.Model.Avanpost;

public interface IQuestState
{
    int ID { get; }
    QuestStateEnum State { get; }
    bool Notification { get; }
}

/// <summary>How a quest stands, as the server last told it.</summary>
public sealed record QuestState(int ID, QuestStateEnum State, bool Notification) : IQuestState;

public interface IQuestModel
{
    int Id { get; }

    /// <summary>The key of the line with which it is offered.</summary>
    string WelcomeMessage { get; }

    IReadOnlyModelItem<QuestStateEnum> State { get; }
    IReadOnlyModelItem<bool> Notification { get; }

    /// <summary>Whether it can be taken or is under way.</summary>
    bool IsOffered { get; }
}

/// <summary>A quest that somebody at the outpost gives.</summary>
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
