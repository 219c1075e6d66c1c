using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Quests;

public interface IReadonlyDialogueOptionViewModel : IDisposable
{
    int ID { get; }

    /// <summary>The text key of the button.</summary>
    string OptionsKey { get; }

    /// <summary>
    /// The key that the client sends to the server when the player chooses the option. For a side quest, it sends <see cref="ID"/> instead.
    /// </summary>
    string EntityID { get; }

    /// <summary>Whether the player says a line after choosing the option.</summary>
    bool HasReplica { get; }

    bool IsAvailable { get; }
    INewNotificationViewModel? Notification { get; }
    IReadOnlyList<IReadonlyDialogueOptionCondition> Conditions { get; }
}

public interface IReadonlyQuestOptionViewModel : IReadonlyDialogueOptionViewModel;

/// <summary>View-model of a dialogue option. The player can choose the option if all its conditions are met.</summary>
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

/// <summary>View-model of an option that starts a side quest, or continues one that has already been started.</summary>
public sealed class QuestOptionViewModel : DialogueOptionViewModel, IReadonlyQuestOptionViewModel
{
    public QuestOptionViewModel(IQuestModel quest, INewNotificationProvider markers) : base(quest.Id, quest.WelcomeMessage, "", []) =>
        Notification = Own(new FlaggedNotificationViewModel(markers, NewNotificationEntityEnum.Npc, quest.Notification));
}
