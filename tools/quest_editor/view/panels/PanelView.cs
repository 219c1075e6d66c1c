namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>
/// Base class of the panels for the open quest and for the events. A panel is visible while its screen is open and selected.
/// </summary>
public abstract class PanelView : BaseBindableBehaviour
{
    protected void ShowWhile(IViewModel screen, IViewModel selection)
    {
        Bind(screen.IsActive, _ => Show(), cached: false);
        Bind(selection.IsActive, _ => Show(), cached: false);

        void Show() => Get<Canvas>()!.Enabled = screen.IsActive.Value && selection.IsActive.Value;
    }
}
