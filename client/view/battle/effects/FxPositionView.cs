using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Determines at which position of a creature an effect appears. On a card, marks this position.</summary>
public sealed class FxPositionView : Behaviour
{
    public CharacterFxPositionEnum Position { get; set; }
}
