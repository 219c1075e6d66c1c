using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.ViewModel.Map;

public interface IOutOfFuelPopupViewModel : IInteractableViewModel
{
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> IsEscapeInteractive { get; }

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> IsCraftFuelInteractive { get; }

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    IReadOnlyModelItem<bool> IsEvacuationInteractive { get; }

    /// <summary>Pushes the car home.</summary>
    void Escape();

    void CraftFuel();
    void Evacuate();
}

/// <summary>The three ways out of an empty tank.</summary>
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
