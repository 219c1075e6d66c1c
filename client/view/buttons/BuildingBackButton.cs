namespace Brassfold.Cinderlot.View;

/// <summary>Gives the button on the same object the same effect as the Escape key.</summary>
public sealed class BuildingBackButton : Behaviour
{
    [Inject]
    public void Initialize(IGlobalBackViewModel viewModel, ISoundManagerReceiver soundManager) =>
        Owner.GetOrAdd<AdvancedButton>().Setup(viewModel.Back, soundManager);
}
