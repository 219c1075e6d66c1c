namespace Brassfold.Common.View;

/// <summary>Shows the game time in seconds and in frames of 1/60 second.</summary>
public sealed class ShowTimeCode : Behaviour
{
    private TextLabel? text1 = null;
    private TextLabel? text2 = null;

    protected override void OnFrame()
    {
        text1?.Text = $"Frame {Math.Round(Time.Now * 60)}";
        text2?.Text = $"Time {Time.Now:0000.00}";
    }
}
