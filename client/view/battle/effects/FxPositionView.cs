using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>
/// Defines at which part of a creature an effect appears, such as the chest. In the layout of a hero card, it marks the position of this
/// part.
/// </summary>
public sealed class FxPositionView : Behaviour
{
    public CharacterFxPositionEnum Position { get; set; }
}
