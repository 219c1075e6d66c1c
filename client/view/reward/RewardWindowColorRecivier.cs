namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Lends its colour to the one reward window that opens next after it has come into sight.</summary>
public sealed class RewardWindowColorRecivier : Behaviour
{
    private const string Lent = "_REWARD_WINDOW_COLOR";

    /// <summary>White lends nothing.</summary>
    public Color ReciveSpecialRewardColor { get; set; } = Color.White;

    public static Color? Take()
    {
        Color lent = Shader.Globals.GetColor(Lent);
        Shader.Globals.SetColor(Lent, Color.White);
        return lent == Color.White ? null : lent;
    }

    protected override void OnShown() => Shader.Globals.SetColor(Lent, ReciveSpecialRewardColor);
}
