namespace Brassfold.Cinderlot.View;

/// <summary>Makes the button beside it do what Escape does.</summary>
public sealed class BuildingBackButton : Behaviour
{
    [Inject]
    public void Initialize(IGlobalBackViewModel viewModel, ISoundManagerReceiver soundManager) =>
        Owner.GetOrAdd<AdvancedButton>().Setup(viewModel.Back, soundManager);
}
