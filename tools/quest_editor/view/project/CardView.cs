/*
 * Displays a quest's name, save state, error count and tags, and offers buttons to open, delete or
 * hide it. Changes in the view model arrive through bindings, and ShowName rebuilds both the title
 * and SearchText, which SelectorView reads for its filter. Clicks go the other way through Do,
 * which can drop them.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Shows a quest in the list. A click on the card opens the quest.</summary>
public sealed class CardView : BaseBindableBehaviour
{
    private TextLabel questName = null!, tags = null!;
    private ButtonView selectTabButton = null!, deleteButton = null!;
    private Toggle hiddenToggle = null!;
    private CanvasGroup words = null!;
    private ValidationInfoButtonView validationErrorsButton = null!, validationWarningsButton = null!;
    private ICardViewModel viewModel = null!;

    /// <summary>The lower-case text that the filter searches. It contains the id with and without leading zeros.</summary>
    public string SearchText { get; private set; } = "";

    public void Initialize(ICardViewModel viewModel)
    {
        // Set before the bindings, because ShowName and Do use the field.
        this.viewModel = viewModel;
        Bind(viewModel.QuestName, _ => ShowName());
        Bind(viewModel.Saved, _ => ShowName());
        BindToChangeCollection(viewModel.Errors, _ => ShowName());
        BindToChangeCollection(viewModel.Tags, ShowTags);
        Bind(viewModel.IsHidden, isHidden =>
        {
            // The toggle means shown, the opposite of IsHidden, so the value is inverted here and
            // again in the handler below.
            hiddenToggle.SetSilently(!isHidden);
            words.Alpha = isHidden ? 0.55f : 1;
        });

        selectTabButton.OnClick.Add(() => Do(viewModel.Select));
        deleteButton.OnClick.Add(() => Do(viewModel.Delete));
        hiddenToggle.OnValueChanged.Add(isShown => Do(() => viewModel.SetHidden(!isShown)));
        validationErrorsButton.Initialize(viewModel.ErrorsButtonViewModel);
        validationWarningsButton.Initialize(viewModel.WarningsButtonViewModel);
    }

    /// <summary>
    /// TakesInput is asked at each click, so a command is ignored while the view model accepts no
    /// input.
    /// </summary>
    private void Do(Action command)
    {
        if (viewModel.TakesInput()) command();
    }

    private void ShowName()
    {
        bool isSaved = viewModel.Saved.Value;
        string id = $"{(isSaved ? "" : "*")}[{viewModel.ID:000}]";
        string name = viewModel.QuestName.Value;
        (string errors, string color) = viewModel.Errors.Count is > 0 and int count ? ($"({count} ERR)", "#500") : ("(NO ERR)", "#030");

        // A saved quest 7 named Wolf Hunt without errors gives "7 [007] wolf hunt (no err)", so
        // both 7 and 007 find it. Unsaved quests have a * before the bracket.
        SearchText = $"{viewModel.ID} {id} {name} {errors}".ToLowerInvariant();
        string title = isSaved
            ? $"<color=quiet>{id}</color> <b>{TextLabel.AsTyped(name)}</b>"
            : $"<b><color=brass>{id}</color> <color=white>{TextLabel.AsTyped(name)}</color></b>";
        questName.Text = $"{title}  <size=15><color={color}>{errors}</color></size>";
    }

    private void ShowTags(IReadOnlyList<Editing.ITag> all) =>
        tags.Text = "Tags: " + (all.Count == 0 ? "no tags" : string.Join(' ', all.Select(tag => $"<color={tag.Hex}>{tag.Name}</color>")));
}
