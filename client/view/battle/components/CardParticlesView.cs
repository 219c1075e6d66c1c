using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Plays the visual effects of skills on a hero card, at the positions that the layout of the card defines.</summary>
public sealed class CardParticlesView : ParticlesView
{
    private FxPositionView[] positions = [];

    protected override Vector3? FindPosition(CharacterFxPositionEnum position) =>
        Array.Find(positions, fxPosition => fxPosition.Position == position)?.Transform.Position;
}
