using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>
/// Marks a part of a figure where effects can appear, such as the chest. Updates the world coordinates of this part just before an effect
/// appears there.
/// </summary>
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
