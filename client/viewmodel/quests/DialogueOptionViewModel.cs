using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Quests;

public interface IReadonlyDialogueOptionViewModel : IDisposable
{
    int ID { get; }

    /// <summary>The key of what its button says.</summary>
    string OptionsKey { get; }

    /// <summary>The key by which the server knows it.</summary>
    string EntityID { get; }

    /// <summary>Whether choosing it adds a line of the player.</summary>
    bool HasReplica { get; }

    bool IsAvailable { get; }
    INewNotificationViewModel? Notification { get; }
    IReadOnlyList<IReadonlyDialogueOptionCondition> Conditions { get; }
}

public interface IReadonlyQuestOptionViewModel : IReadonlyDialogueOptionViewModel;

/// <summary>An answer that the player can give.</summary>
public class DialogueOptionViewModel : BaseBindable, IReadonlyDialogueOptionViewModel
{
    public DialogueOptionViewModel(int id, string longKey, string shortKey, IEnumerable<DialogueOptionCondition> conditions)
    {
        ID = id;
        HasReplica = !string.IsNullOrEmpty(longKey);
        OptionsKey = string.IsNullOrEmpty(shortKey) ? longKey : shortKey;
        EntityID = HasReplica ? longKey : shortKey;
        Conditions = [.. conditions.Select(Own)];
    }

    public int ID { get; }

    public string OptionsKey { get; }

    public string EntityID { get; }

    public bool HasReplica { get; }

    public bool IsAvailable => Conditions.All(condition => condition.IsAvailable);

    public INewNotificationViewModel? Notification { get; protected init; }

    public IReadOnlyList<IReadonlyDialogueOptionCondition> Conditions { get; }
}

/// <summary>An answer that takes up a quest which somebody offers.</summary>
public sealed class QuestOptionViewModel : DialogueOptionViewModel, IReadonlyQuestOptionViewModel
{
    public QuestOptionViewModel(IQuestModel quest, INewNotificationProvider markers) : base(quest.Id, quest.WelcomeMessage, "", []) =>
        Notification = Own(new FlaggedNotificationViewModel(markers, NewNotificationEntityEnum.Npc, quest.Notification));
}
