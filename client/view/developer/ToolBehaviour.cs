namespace Brassfold.Common.View;

/// <summary>The settings of a developer's panel.</summary>
public class ToolBehaviour : InteractableView
{
    public Key EnableKeyCode { get; set; }

    /// <summary>The height of a line, as a share of the screen's.</summary>
    public float RelativeHeight { get; set; } = 0.0175f;

    public Color Nornal { get; set; } = new(1, 0.5f, 0);

    public Color Hover { get; set; } = new(1, 0.3f, 0);

    public Color Active { get; set; } = new(1, 0.1f, 0);
}

/// <summary>What the developers' panels share.</summary>
public static class ToolHelper
{
    public static string ToIntString(string input) => string.Concat(input.Where(char.IsDigit));
}
