using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Provides the positions of a creature for the animations of attacks. Implemented by hero cards and by enemies.</summary>
public interface IFighterView
{
    IFightCreatureViewModel Fighter { get; }

    /// <summary>The point where attacks hit, in world coordinates.</summary>
    Vector3 Chest { get; }

    /// <summary>The point where most of the creature's own attacks start.</summary>
    Vector3 Muzzle { get; }

    /// <summary>The point where the creature stands, or the upper edge of a hero card. Attackers run there.</summary>
    Vector3 Ground { get; }
}
