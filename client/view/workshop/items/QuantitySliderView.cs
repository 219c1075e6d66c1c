using Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>
/// A number that the player changes with a slider or two buttons. The buttons repeat their action while the player holds them.
/// </summary>
public sealed class QuantitySliderView : BaseBindableBehaviour
{
    private Slider slider = null!;
    private ContinuesButton decrementContinuesButton = null!;
    private ContinuesButton incrementContinuesButton = null!;

    public void Initialize(IQuantitySliderViewModel viewModel)
    {
        decrementContinuesButton.OnPress += viewModel.Decrement;
        incrementContinuesButton.OnPress += viewModel.Increment;
        Bind(viewModel.DecrementInteractive, value => decrementContinuesButton.Interactable = value);
        Bind(viewModel.IncrementInteractive, value => incrementContinuesButton.Interactable = value);

        Bind(viewModel.MinValue, min => slider.Min = min);
        Bind(viewModel.MaxValue, max => slider.Max = max);
        Bind(viewModel.Value, value => slider.SetSilently(value));
        Bind(viewModel.SetValueInteractive, value => slider.Interactable = value);
        slider.OnValueChanged.Add(value =>
        {
            // A value between two whole numbers counts as the lower one. The handle then moves to this number.
            viewModel.SetValue((int)value);
            slider.SetSilently(viewModel.Value.Value);
        });
    }
}
