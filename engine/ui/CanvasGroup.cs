namespace Cinderlot.Engine.Ui;

/// <summary>Fades, locks or lets hits through for all below it; groups within groups multiply.</summary>
public sealed class CanvasGroup : Behaviour
{
    public float Alpha { get; set => SetAndRedraw(ref field, value); } = 1;
    public bool Interactable { get; set; } = true;
    public bool BlocksHits { get; set => SetAndRedraw(ref field, value); } = true;
}
