using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>
/// The position of a creature at which an effect appears, such as the head. In the layout of a hero card, it marks this position.
/// </summary>
public sealed class FxPositionView : Behaviour
{
    public CharacterFxPositionEnum Position { get; set; }
}
