namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Sets the colour of the next reward window that opens after this object has become visible.</summary>
public sealed class RewardWindowColorRecivier : Behaviour
{
    private const string Lent = "_REWARD_WINDOW_COLOR";

    /// <summary>White keeps the normal colour.</summary>
    public Color ReciveSpecialRewardColor { get; set; } = Color.White;

    public static Color? Take()
    {
        Color lent = Shader.Globals.GetColor(Lent);
        Shader.Globals.SetColor(Lent, Color.White);
        return lent == Color.White ? null : lent;
    }

    protected override void OnShown() => Shader.Globals.SetColor(Lent, ReciveSpecialRewardColor);
}
