using Brassfold.Cinderlot.ViewModel.Expedition;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>The window in which the player names a new car or renames an old one.</summary>
public sealed class InputCarName : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private TextLabel inputFieldPlaceholderText = null!;
    private PriceItemView costLabel = null!;
    private InputField inputField = null!;
    private AdvancedButton generateRandomNameButton = null!;
    private ButtonInfo renameButtonInfo = null!;
    private ButtonInfo backButtonInfo = null!;

    [Inject]
    public void Initialize(IInputCarNameViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, viewModel.TitleText);
        BindText(inputFieldPlaceholderText, "general_enter_text");
        BindButton(backButtonInfo, "close", viewModel.Back);
        renameButtonInfo.Setup(() => viewModel.Accept(inputField.Text), SoundManager);
        BindText(renameButtonInfo.Label, viewModel.ActionButtonText);
        generateRandomNameButton.Setup(() => inputField.Text = viewModel.GenerateRandomName(), SoundManager);
        costLabel.Initialize(viewModel.PriceForAction);

        Bind(viewModel.StartNameOnOpen, name => inputField.Text = name);
        BindKeys(inputField, enter: renameButtonInfo, escape: backButtonInfo);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        HoldKeyboard(inputField);

        // Disable the button while the name is empty, so that the player does not pay for a car without a name.
        renameButtonInfo.SetInteractable(!string.IsNullOrWhiteSpace(inputField.Text));
    }
}
