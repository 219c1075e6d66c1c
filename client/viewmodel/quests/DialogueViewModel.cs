using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Quests.Client;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Quests;

public interface IDialogueViewModel : IInteractableViewModel
{
    /// <summary>The lines and notes of the dialogue, oldest first.</summary>
    IReadOnlyModelItemList<IDialogueNoteViewModel> DialogueNotes { get; }

    /// <summary>The dialogue options. Null or empty if there is nothing to choose.</summary>
    IReadOnlyModelItem<IEnumerable<IReadonlyDialogueOptionViewModel>?> Options { get; }

    /// <summary>The battle background for the place on the map where the dialogue takes place. Null in town.</summary>
    IReadOnlyModelItem<string?> BackgroundKey { get; }

    Action? OnRandomThrowed { get; set; }
    void OnOptionSelected(int optionID);
}

/// <summary>
/// View-model of the dialogue window. It combines the lines of the story and the greetings of people at the outpost into one dialogue.
/// </summary>
public sealed class DialogueViewModel : NestedStateMachineViewModel<IQuestDialogueState>, IDialogueViewModel
{
    private readonly IQuestManager quests;
    private readonly INpcWindowModel npcs;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly IMapModel map;
    private readonly ModelItemList<IDialogueNoteViewModel> dialogueNotes = [];
    private readonly ModelItem<IReadonlyDialogueOptionViewModel[]?> options = new(null);
    private readonly ModelItem<string?> backgroundKey = new(null);
    private readonly List<int> prevOptionsClicked = [];

    public DialogueViewModel(
        IReadOnlyNestedStateMachine windows,
        IQuestManager quests,
        INpcWindowModel npcs,
        IToastNotificationsViewModelInternal toasts,
        INewNotificationProvider markers,
        IPriceItemViewModelFactory prices,
        IMapModel map) : base(windows)
    {
        this.quests = quests;
        this.npcs = npcs;
        this.toasts = toasts;
        this.map = map;
        ShowLines(npcs.DialogueNotes);
        ShowLines(quests.DialogueNotes);

        // The window shows the options that were updated last. At the start, these are the offered side quests or, if there are none, the
        // options of the current dialogue.
        Bind(npcs.Options, offered => SetOptions(offered?.Select(quest => new QuestOptionViewModel(quest, markers))));
        Bind(quests.Options, ShowOptions, invokeOnStart: npcs.Options.Value is null);
        OnUnbind(() => SetOptions(null));

        void ShowOptions(IEnumerable<IOption>? dialogueOptions)
        {
            if (dialogueOptions is null) return;
            SetOptions(dialogueOptions.Select(option => new DialogueOptionViewModel(
                option.ID, option.LongKey, option.ShortKey,
                option.Conditions.Select(condition => new DialogueOptionCondition(condition, prices)))));
        }
    }

    public IReadOnlyModelItemList<IDialogueNoteViewModel> DialogueNotes => dialogueNotes;

    public IReadOnlyModelItem<IEnumerable<IReadonlyDialogueOptionViewModel>?> Options => options;

    public IReadOnlyModelItem<string?> BackgroundKey => backgroundKey;

    public Action? OnRandomThrowed
    {
        get => quests.OnRandomThrowed;
        set => quests.OnRandomThrowed = value;
    }

    public void OnOptionSelected(int optionID)
    {
        prevOptionsClicked.Add(optionID);
        if (options.Value is not { } shown) return;
        if (Array.Find(shown, option => option.ID == optionID) is not { } chosen)
        {
            Log.Error($"No one option found. All options {string.Join(", ", shown.Select(option => option.ID))}. "
                + $"You try find {optionID}. Previous selected {string.Join(", ", prevOptionsClicked)}");
            return;
        }

        if (!chosen.IsAvailable)
        {
            toasts.AddNotStackableToast("uiquest_option_not_available", this);
            return;
        }

        SetOptions(null);
        if (chosen is IReadonlyQuestOptionViewModel) npcs.SetPlayerQuestActivated(chosen.ID, chosen.EntityID);
        else quests.SetDialogueOption(chosen.EntityID, chosen.HasReplica);
    }

    protected override void Enter() =>
        backgroundKey.Set(Machine.CurrentState is IInmapQuestDalogueState ? map.GetBattleBackgroundKey() : null);

    private void ShowLines(IReadOnlyModelItemList<IQuestMenuNote> source)
    {
        IReadOnlyModelItemList<IDialogueNoteViewModel> notes =
            Own(new MirroredList<IQuestMenuNote, IDialogueNoteViewModel>(source, DialogueNoteViewModelFactory.Create)).Items;
        BindToAddItem(notes, dialogueNotes.Add);
        BindToRemoveItem(notes, dialogueNotes.Remove);
    }

    private void SetOptions(IEnumerable<IReadonlyDialogueOptionViewModel>? next)
    {
        foreach (IReadonlyDialogueOptionViewModel option in options.Value ?? []) option.Dispose();
        options.Set(next?.ToArray());
    }
}
