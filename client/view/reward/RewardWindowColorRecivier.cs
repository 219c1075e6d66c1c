namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Sets the colour of the next reward window that opens after this object has become visible.</summary>
public sealed class RewardWindowColorRecivier : Behaviour
{
    private const string SharedColorKey = "_REWARD_WINDOW_COLOR";

    /// <summary>The colour of the next reward window. White keeps the normal colour.</summary>
    public Color ReciveSpecialRewardColor { get; set; } = Color.White;

    public static Color? Take()
    {
        Color sharedColor = Shader.Globals.GetColor(SharedColorKey);
        Shader.Globals.SetColor(SharedColorKey, Color.White);
        return sharedColor == Color.White ? null : sharedColor;
    }

    protected override void OnShown() => Shader.Globals.SetColor(SharedColorKey, ReciveSpecialRewardColor);
}
