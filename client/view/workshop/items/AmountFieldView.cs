using Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>An input field for a number. A change takes effect when the player leaves the field. Escape cancels it.</summary>
public sealed class AmountFieldView : BaseBindableBehaviour
{
    private InputField inputField = null!;
    private IAmountFieldViewModel viewModel = null!;

    public void Initialize(IAmountFieldViewModel viewModel, IReadOnlyModelItem<bool> isInteractive)
    {
        this.viewModel = viewModel;
        Bind(isInteractive, value => inputField.Interactable = value);
        Bind(viewModel.Amount, _ => ShowAmount());
        inputField.OnCancel.Add(_ => ShowAmount());
        inputField.OnFocusLost.Add(Apply);
    }

    private void Apply(string text)
    {
        if (int.TryParse(text, out int amount)) viewModel.SetAmount(amount);
        ShowAmount();
    }

    private void ShowAmount() => inputField.SetSilently($"{viewModel.Amount.Value}");
}
