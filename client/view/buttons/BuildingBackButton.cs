namespace Brassfold.Cinderlot.View;

/// <summary>Makes the button on the same object do the same as Escape.</summary>
public sealed class BuildingBackButton : Behaviour
{
    [Inject]
    public void Initialize(IGlobalBackViewModel viewModel, ISoundManagerReceiver soundManager) =>
        Owner.GetOrAdd<AdvancedButton>().Setup(viewModel.Back, soundManager);
}
