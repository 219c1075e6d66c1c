namespace Brassfold.Common.View;

/// <summary>Gives a window the aspect ratio of the screen, but makes it at most three quarters as wide as it is high.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class WindowAspectFitter : Behaviour
{
    public void Fit() => Owner.GetOrAdd<AspectFitter>().AspectRatio = Math.Min(Screen.SafeArea.Width / Screen.SafeArea.Height, 0.75f);

    protected override void OnStarted() => Fit();
}
