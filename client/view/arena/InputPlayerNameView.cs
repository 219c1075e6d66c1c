using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>Lets the player choose the name that other players see.</summary>
public sealed class InputPlayerNameView : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private TextLabel descriptionText = null!;
    private TextLabel inputFieldPlaceholderText = null!;
    private InputField inputField = null!;
    private ButtonInfo renameButtonInfo = null!;
    private ButtonInfo backButtonInfo = null!;

    [SetByCode]
    private IInputPlayerNameViewModel viewModel = null!;

    [Inject]
    public void Initialize(IInputPlayerNameViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(titleText, viewModel.TitleText);
        BindText(descriptionText, "arena_select_name_description");
        BindText(inputFieldPlaceholderText, "general_enter_text");
        BindText(renameButtonInfo.Label, viewModel.ActionButtonText);
        BindButton(backButtonInfo, "close", viewModel.Back);
        renameButtonInfo.Setup(() => viewModel.Accept(inputField.Text), () => viewModel.OnDisabledClick(inputField.Text), SoundManager);
        inputField.OnValueChanged.Add(text => renameButtonInfo.Interactable = viewModel.ValidateText(text));
        BindKeys(inputField, enter: renameButtonInfo, escape: backButtonInfo);
    }

    protected override void SetActive(bool value)
    {
        base.SetActive(value);
        if (value) inputField.Text = viewModel.GetRandomName();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        HoldKeyboard(inputField);
    }
}
