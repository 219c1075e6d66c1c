using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Marks a position of a figure. Updates the world coordinates of this position just before an effect appears there.</summary>
public sealed class CharacterFxPositionProviderView : BaseBindableBehaviour
{
    public CharacterFxPositionEnum Position { get; set; }

    public void Initialize(IFightCreatureViewModel creature)
    {
        Unbind();
        BindWithoutArgument(
            creature.ParticlesTrigger, () => creature.SetFxPosition(Position, Transform.Position), cached: false, invokeOnStart: false);
    }
}
