using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>
/// Defines at which part of a creature an effect appears, such as the head. The layout of a hero card contains one such object for each
/// part.
/// </summary>
public sealed class FxPositionView : Behaviour
{
    public CharacterFxPositionEnum Position { get; set; }
}
