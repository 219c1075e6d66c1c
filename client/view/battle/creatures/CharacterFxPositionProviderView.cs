using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Marks a point of a figure, and tells where it is just before an effect is placed there.</summary>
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
