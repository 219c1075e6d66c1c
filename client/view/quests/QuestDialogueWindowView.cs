using Brassfold.Cinderlot.ViewModel.Quests;
using IDialogueViewModel = Brassfold.Cinderlot.ViewModel.Quests.IDialogueViewModel;

namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>A talk of the story: who speaks, all that was said and given so far, and the answers.</summary>
public sealed class QuestDialogueWindowView : DefaultAnimatedView
{
    private const float RandomCheckingDuration = 1;

    /// <summary>
    /// The first answer, and one of several new ones, may stand where something else was just pressed, and nobody means it by pressing on.
    /// </summary>
    private const float DeafTime = 0.5f;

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
    private double hearsFrom;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IDialogueViewModel dialogueViewModel)
    {
        viewModel = dialogueViewModel;
        base.Initialize(viewModel);
        BindItems(viewModel.DialogueNotes, note => noteViews[note] = null, RemoveNote);
        BindWithoutArgument(viewModel.Options, () => optionsChanged = true);
        Bind(viewModel.BackgroundKey, speaker.StandIn);

        viewModel.OnRandomThrowed += Throw;
        OnUnbind(() => viewModel.OnRandomThrowed -= Throw);
    }

    protected override void SetInteractive(bool value)
    {
        base.SetInteractive(value);
        raycastHandler.Enabled = !value;
    }

    /// <summary>A closing window keeps its last picture, and what arrives while the dice roll is shown when they have fallen.</summary>
    protected override void OnLateFrame()
    {
        if (!viewModel.IsActive.Value) return;

        base.OnLateFrame();
        if (optionsChanged) optionViews.DestroyAll();
        if (progressBarView.InProgress) return;

        // The first lines fade in with the window.
        bool goesOn = noteViews.Values.Any(view => view is not null);
        for (int place = 0; place < noteViews.Count; place++)
        {
            if (noteViews.GetAt(place) is not (var note, null)) continue;

            NoteView view = InstantiateNoteView(note);
            noteViews[note] = view;
            if (goesOn) view.SlideIn();
        }

        if (optionsChanged) ShowOptions(areFirst: !goesOn);
        answers.BlocksHits = Time.Now >= hearsFrom;
        if (scrollsToEnd && goesOn) GlideToEnd();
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
            // Read in the next frame: now the new lines have no height yet.
            start ??= notesScroll.VerticalNormalizedPosition;
            notesScroll.VerticalNormalizedPosition = start.Value * (1 - Easings.CubicEaseOut(progress));
        });
    }

    private void Throw()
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

        if (areFirst || optionViews.Count > 1) hearsFrom = Time.Now + DeafTime;
    }

    private NoteView InstantiateNoteView(IDialogueNoteViewModel note)
    {
        scrollsToEnd = true;
        if (note is INpcReplicViewModel spoken) speaker.Show(spoken.HasNpcIcon ? spoken.NpcIcon : null);

        return note switch
        {
            IReplicViewModel line => playerNoteViewTemplate.Clone().Initialize(line),
            INpcReplicViewModel line => npcNoteViewTemplate.Clone().Initialize(line),
            IAddedItemsNoteViewModel goods => gottenItemsNoteViewTemplate.Clone().Initialize(goods, "uiquest_giveitems"),
            IConsumedItemsNoteViewModel goods => takenItemsNoteViewTemplate.Clone().Initialize(goods, "uiquest_takeitems"),
            IAddedWorkplacesNoteViewModel added => addedWorkplacesNoteViewTemplate.Clone().Initialize(added.Workplaces),
            IBuildingsOpenedNoteViewModel opened => buildingOpenedNoteViewTemplate.Clone().Initialize(opened.Buildings),
            IChangeHpNoteViewModel change => changeHpNoteViewTemplate.Clone().Initialize(change),
            _ => throw new NotSupportedException(
                $"IDialogueNoteViewModel of type {note.GetType().Name} is not supported in QuestDialogueWindowView"),
        };
    }
}
