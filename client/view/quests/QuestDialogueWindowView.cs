using Brassfold.Cinderlot.ViewModel.Quests;
using IDialogueViewModel = Brassfold.Cinderlot.ViewModel.Quests.IDialogueViewModel;

namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>The dialogue of a quest. It shows the speaker, everything that was said and given so far, and the options.</summary>
public sealed class QuestDialogueWindowView : DefaultAnimatedView
{
    private const float RandomCheckingDuration = 1;

    /// <summary>
    /// Seconds for which new options ignore clicks. They may appear where the player has just clicked something else, and an impatient
    /// second click must not select them. Does not apply to a single option, unless it is the first one of the dialogue.
    /// </summary>
    private const float IgnoredClickTime = 0.5f;

    private readonly OrderedDictionary<IDialogueNoteViewModel, NoteView?> noteViews = [];
    private readonly List<OptionView> optionViews = [];

    private Graphic raycastHandler = null!;
    private SpeakerView speaker = null!;
    private ScrollView notesScroll = null!;
    private NPCNoteView npcNoteViewTemplate = null!;
    private PlayerNoteView playerNoteViewTemplate = null!;
    private ItemsNoteView gottenItemsNoteViewTemplate = null!;
    private ItemsNoteView takenItemsNoteViewTemplate = null!;
    private AddedWorkplacesNoteView addedWorkplacesNoteViewTemplate = null!;
    private BuildingsOpenedNoteView buildingOpenedNoteViewTemplate = null!;
    private ChangeHpNoteView changeHpNoteViewTemplate = null!;
    private CanvasGroup answers = null!;
    private OptionView optionViewTemplate = null!;
    private ProgressBarView progressBarView = null!;
    private IDialogueViewModel viewModel = null!;
    private bool optionsChanged = true;
    private bool scrollsToEnd;
    private double acceptsClicksFrom;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IDialogueViewModel dialogueViewModel)
    {
        viewModel = dialogueViewModel;
        base.Initialize(viewModel);
        BindItems(viewModel.DialogueNotes, note => noteViews[note] = null, RemoveNote);
        BindWithoutArgument(viewModel.Options, () => optionsChanged = true);
        Bind(viewModel.BackgroundKey, speaker.SetBattlefield);

        viewModel.OnRandomThrowed += ShowRandomCheck;
        OnUnbind(() => viewModel.OnRandomThrowed -= ShowRandomCheck);
    }

    protected override void SetInteractive(bool value)
    {
        base.SetInteractive(value);
        raycastHandler.Enabled = !value;
    }

    /// <summary>
    /// Shows new lines and options of the dialogue. While the progress bar of a random event is visible, they wait. While the window
    /// closes, nothing changes.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (!viewModel.IsActive.Value) return;

        base.OnLateFrame();
        if (optionsChanged) optionViews.DestroyAll();
        if (progressBarView.InProgress) return;

        // The first lines of a dialogue fade in together with the window, so only later ones have an animation of their own.
        bool hasNotes = noteViews.Values.Any(view => view is not null);
        for (int index = 0; index < noteViews.Count; index++)
        {
            if (noteViews.GetAt(index) is not (var note, null)) continue;

            NoteView view = InstantiateNoteView(note);
            noteViews[note] = view;
            if (hasNotes) view.SlideIn();
        }

        if (optionsChanged) ShowOptions(areFirst: !hasNotes);
        answers.BlocksHits = Time.Now >= acceptsClicksFrom;
        if (scrollsToEnd && hasNotes) GlideToEnd();
        else if (scrollsToEnd) notesScroll.VerticalNormalizedPosition = 0;
        scrollsToEnd = false;

        float freeHeight = notesScroll.Viewport.Rect.Max.Y - notesScroll.Content!.RectIn(notesScroll.Viewport).Max.Y;
        speaker.ReachDown(freeHeight, glides: Get<CanvasGroup>()!.Alpha == 1);
    }

    private void GlideToEnd()
    {
        float? start = null;
        Path = new ContinuesPath().Add(NoteView.SlideTime, progress =>
        {
            // Read the position in the next frame, because the list may still move in this one.
            start ??= notesScroll.VerticalNormalizedPosition;
            notesScroll.VerticalNormalizedPosition = start.Value * (1 - Easings.CubicEaseOut(progress));
        });
    }

    private void ShowRandomCheck()
    {
        progressBarView.Setup(RandomCheckingDuration);
        notesScroll.VerticalNormalizedPosition = 0;
    }

    private void RemoveNote(IDialogueNoteViewModel note)
    {
        if (noteViews.Remove(note, out NoteView? view)) view?.Owner.DestroyNow();
        if (noteViews.Count == 0) speaker.Show(null);
    }

    private void ShowOptions(bool areFirst)
    {
        optionsChanged = false;
        scrollsToEnd = true;
        foreach (IReadonlyDialogueOptionViewModel option in viewModel.Options.Value ?? [])
        {
            optionViews.Add(optionViewTemplate.Clone());
            optionViews[^1].Initialize(option, viewModel.OnOptionSelected);
        }

        if (areFirst || optionViews.Count > 1) acceptsClicksFrom = Time.Now + IgnoredClickTime;
    }

    private NoteView InstantiateNoteView(IDialogueNoteViewModel note)
    {
        scrollsToEnd = true;
        if (note is INpcReplicViewModel spoken) speaker.Show(spoken.HasNpcIcon ? spoken.NpcIcon : null);

        return note switch
        {
            IReplicViewModel line => playerNoteViewTemplate.Clone().Initialize(line),
            INpcReplicViewModel line => npcNoteViewTemplate.Clone().Initialize(line),
            IAddedItemsNoteViewModel items => gottenItemsNoteViewTemplate.Clone().Initialize(items, "uiquest_giveitems"),
            IConsumedItemsNoteViewModel items => takenItemsNoteViewTemplate.Clone().Initialize(items, "uiquest_takeitems"),
            IAddedWorkplacesNoteViewModel added => addedWorkplacesNoteViewTemplate.Clone().Initialize(added.Workplaces),
            IBuildingsOpenedNoteViewModel opened => buildingOpenedNoteViewTemplate.Clone().Initialize(opened.Buildings),
            IChangeHpNoteViewModel change => changeHpNoteViewTemplate.Clone().Initialize(change),
            _ => throw new NotSupportedException(
                $"IDialogueNoteViewModel of type {note.GetType().Name} is not supported in QuestDialogueWindowView"),
        };
    }
}
