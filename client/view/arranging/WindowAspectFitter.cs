namespace Brassfold.Common.View;

/// <summary>Keeps a window as narrow as the screen, and never wider than three to four.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class WindowAspectFitter : Behaviour
{
    public void Fit() => Owner.GetOrAdd<AspectFitter>().AspectRatio = Math.Min(Screen.SafeArea.Width / Screen.SafeArea.Height, 0.75f);

    protected override void OnStarted() => Fit();
}
