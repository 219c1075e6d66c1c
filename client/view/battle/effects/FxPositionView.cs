using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Says at which point of a creature an effect stands; on a card, where that point is.</summary>
public sealed class FxPositionView : Behaviour
{
    public CharacterFxPositionEnum Position { get; set; }
}
