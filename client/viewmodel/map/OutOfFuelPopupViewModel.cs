using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.ViewModel.Map;

public interface IOutOfFuelPopupViewModel : IInteractableViewModel
{
    /// <summary>Pushes the car home.</summary>
    void Escape();

    void CraftFuel();
    void Evacuate();
}

/// <summary>The three ways out of an empty tank.</summary>
public sealed class OutOfFuelPopupViewModel(INestedStateMachine windows)
    : MapPopupViewModel<IOutOfFuelState>(windows), IOutOfFuelPopupViewModel
{
    public void Escape() => Press(OutOfFuelState.Escape);

    public void CraftFuel() => Press(OutOfFuelState.CraftFuel);

    public void Evacuate() => Press(OutOfFuelState.Evacuation);
}
