using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Shows the number of errors or warnings, and opens the window that shows them.</summary>
public sealed class ValidationInfoButtonView : BaseBindableBehaviour
{
    private ButtonView button = null!;
    private TextLabel text = null!;

    public void Initialize(IValidationInfoButtonViewModel viewModel)
    {
        Bind(viewModel.IsActive, Owner.SetActive, cached: false);
        Bind(viewModel.Text, value => text.Text = value);
        button.AddSingleAction(viewModel.Click);
    }
}
