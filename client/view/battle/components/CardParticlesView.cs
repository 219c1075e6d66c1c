using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Plays effects on a card, which defines its own positions for them.</summary>
public sealed class CardParticlesView : ParticlesView
{
    private FxPositionView[] positions = [];

    protected override Vector3? FindPosition(CharacterFxPositionEnum position) =>
        Array.Find(positions, fxPosition => fxPosition.Position == position)?.Transform.Position;
}
