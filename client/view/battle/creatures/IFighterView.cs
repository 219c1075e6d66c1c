using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>A fighter as others see him, be he a card or a figure on the field.</summary>
public interface IFighterView
{
    IFightCreatureViewModel Fighter { get; }

    /// <summary>Where blows land, in the world.</summary>
    Vector3 Chest { get; }

    /// <summary>Where his own come from.</summary>
    Vector3 Muzzle { get; }

    /// <summary>Where somebody stands who strikes him from nearby.</summary>
    Vector3 Ground { get; }
}
