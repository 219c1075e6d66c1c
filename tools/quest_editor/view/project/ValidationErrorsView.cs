using Brassfold.Cinderlot.Model.Quests.Validation.Graph;
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Shows one error or warning at a time. Its first line is the title. The others, which usually start with the position, can be scrolled.
/// </summary>
public sealed class ValidationErrorsView : DefaultView
{
    private TextLabel headerText = null!, errorTitle = null!, errorMessage = null!;
    private ScrollView scroll = null!;
    private ButtonView prevButton = null!, okButton = null!, nextButton = null!, focusNodeButton = null!;

    [Inject]
    public void Initialize(IValidationInfosViewModel viewModel)
    {
        base.Initialize(viewModel);
        Bind(viewModel.HeaderText, text => headerText.Text = text);
        Bind(viewModel.CurrentMessage, ShowMessage);
        Bind(viewModel.IsPrevInteractable, value => prevButton.Interactable = value);
        Bind(viewModel.IsNextInteractable, value => nextButton.Interactable = value);
        Bind(viewModel.IsFocusNodeInteractable, value => focusNodeButton.Interactable = value);
        prevButton.OnClick.Add(viewModel.Prev);
        okButton.OnClick.Add(viewModel.Ok);
        nextButton.OnClick.Add(viewModel.Next);
        focusNodeButton.OnClick.Add(viewModel.FocusNode);
    }

    private void ShowMessage(string message)
    {
        // Show names as plain text, even if they contain markup, but keep the colours of the status marks.
        string text = StatusTags.All.Aggregate(TextLabel.AsTyped(message), (text, mark) => text.Replace(TextLabel.AsTyped(mark), mark));
        string[] parts = text.ReplaceLineEndings("\n").Split('\n', 3);
        errorTitle.Text = parts[0];
        errorMessage.Text = string.Join('\n', parts[1..].Select((part, i) => i == 0 ? $"<color=bone>{part}</color>" : part));
        scroll.VerticalNormalizedPosition = 1;
    }
}
