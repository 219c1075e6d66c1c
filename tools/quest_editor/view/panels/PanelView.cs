namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>A panel on the right. Its canvas is on while its screen is open and something of its kind is chosen.</summary>
public abstract class PanelView : BaseBindableBehaviour
{
    protected void ShowWhile(IViewModel screen, IViewModel selection)
    {
        Bind(screen.IsActive, _ => Show(), cached: false);
        Bind(selection.IsActive, _ => Show(), cached: false);

        void Show() => Get<Canvas>()!.Enabled = screen.IsActive.Value && selection.IsActive.Value;
    }
}
