using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>The base of a screen's tutorial view, which answers each stage of its provider with the areas to point at.</summary>
public abstract class TutorialProviderView : BaseBindableBehaviour
{
    protected abstract Camera MainCamera { get; }

    protected abstract ITutorialProviderViewModel? TutorialViewModel { get; }

    /// <summary>Taps outside the areas are swallowed.</summary>
    protected void SendInfo(float messagePosition, params AreaView[] areas) => SendInfo(messagePosition, () => { }, areas);

    /// <summary>Without <paramref name="onClick"/>, taps outside the areas reach the screen.</summary>
    protected virtual void SendInfo(float messagePosition, Action? onClick, params AreaView[] areas) =>
        TutorialViewModel?.SendInfo(new OverlayInfo(onClick, areas.Select(area => area.GetArea(MainCamera)), messagePosition));
}
