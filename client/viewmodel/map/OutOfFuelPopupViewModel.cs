using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.ViewModel.Map;

public interface IOutOfFuelPopupViewModel : IInteractableViewModel
{
    /// <summary>Ends the expedition. The squad pushes the car home.</summary>
    void Escape();

    void CraftFuel();
    void Evacuate();

    // These properties are always true. They are part of the public API, but the game itself does not use them.
    IReadOnlyModelItem<bool> IsEscapeInteractive { get; }
    IReadOnlyModelItem<bool> IsCraftFuelInteractive { get; }
    IReadOnlyModelItem<bool> IsEvacuationInteractive { get; }
}

/// <summary>
/// View-model of the window that opens when the fuel is not sufficient for the next step. It offers three ways to continue.
/// </summary>
public sealed class OutOfFuelPopupViewModel(INestedStateMachine windows)
    : MapPopupViewModel<IOutOfFuelState>(windows), IOutOfFuelPopupViewModel
{
    public IReadOnlyModelItem<bool> IsEscapeInteractive => Always;
    public IReadOnlyModelItem<bool> IsCraftFuelInteractive => Always;
    public IReadOnlyModelItem<bool> IsEvacuationInteractive => Always;

    public void Escape() => Press(OutOfFuelState.Escape);

    public void CraftFuel() => Press(OutOfFuelState.CraftFuel);

    public void Evacuate() => Press(OutOfFuelState.Evacuation);
}
