/*
 * Holds the amount to craft and keeps it between 1 and a changeable maximum. The slider, the step
 * buttons and the text field all end in SetValue, which clamps the number and refreshes the step
 * buttons, so the two interfaces show one shared amount. The owner calls SetMaximum whenever the
 * limit changes.
 */
namespace Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;

public interface IQuantitySliderViewModel
{
    IReadOnlyModelItem<int> MinValue { get; }
    IReadOnlyModelItem<int> MaxValue { get; }
    IReadOnlyModelItem<int> Value { get; }
    IReadOnlyModelItem<bool> DecrementInteractive { get; }
    IReadOnlyModelItem<bool> IncrementInteractive { get; }
    IReadOnlyModelItem<bool> SetValueInteractive { get; }

    void Decrement();
    void Increment();
    void SetValue(int value);
}

public interface IAmountFieldViewModel
{
    IReadOnlyModelItem<int> Amount { get; }

    void SetAmount(int value);
}

/// <summary>
/// View-model of the number of items to craft, from 1 to a maximum. The player can set it with a slider or in a text field.
/// </summary>
public sealed class QuantitySliderViewModel : IQuantitySliderViewModel, IAmountFieldViewModel
{
    private const int Minimum = 1;

    private readonly ModelItem<int> maximum = new(Minimum);
    private readonly ModelItem<int> amount = new(Minimum);
    private readonly ModelItem<bool> canDecrement = new(false);
    private readonly ModelItem<bool> canIncrement = new(false);
    private readonly ModelItem<bool> hasChoice = new(false);

    public IReadOnlyModelItem<int> MinValue { get; } = new ModelItem<int>(Minimum);
    public IReadOnlyModelItem<int> MaxValue => maximum;
    public IReadOnlyModelItem<int> Value => amount;
    public IReadOnlyModelItem<int> Amount => amount;
    public IReadOnlyModelItem<bool> DecrementInteractive => canDecrement;
    public IReadOnlyModelItem<bool> IncrementInteractive => canIncrement;
    public IReadOnlyModelItem<bool> SetValueInteractive => hasChoice;

    public void SetMaximum(int value)
    {
        // A limit of 0 becomes 1, which keeps the range valid for Math.Clamp. The amount can
        // therefore be 1 when nothing can be crafted, so the owner must check resources and space
        // before crafting.
        maximum.Set(Math.Max(value, Minimum));
        hasChoice.Set(maximum > Minimum);
        // Setting the amount to itself clamps it to the new limit: 8 becomes 5 when the maximum
        // falls to 5. It also refreshes canIncrement when only the maximum has changed.
        SetValue(amount);
    }

    public void Decrement() => SetValue(amount - 1);

    public void Increment() => SetValue(amount + 1);

    public void SetAmount(int value) => SetValue(value);

    public void SetValue(int value)
    {
        // Input out of range is corrected, not rejected: with a maximum of 5, 0 gives 1 and 9
        // gives 5. The flags below must follow, because they read the clamped amount.
        amount.Set(Math.Clamp(value, Minimum, maximum));
        canDecrement.Set(amount > Minimum);
        canIncrement.Set(amount.Value < maximum.Value);
    }
}
