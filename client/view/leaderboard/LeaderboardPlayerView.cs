using Brassfold.Cinderlot.Model.Leaderboard;
using Cinderlot.Engine.Text;

namespace Brassfold.Cinderlot.View.Leaderboard;

/// <summary>A row of a ranking. The first three positions have colours of their own, except in the player's own row.</summary>
public sealed class LeaderboardPlayerView : CustomBehaviour
{
    private static readonly Color[] Medals = [Color.Parse("#FFD46E"), Color.Parse("#D5DAD8"), Color.Parse("#E09A6C")];

    private TextLabel position = null!;
    private TextLabel playerName = null!;
    private TextLabel elo = null!;
    private Image rank = null!;
    private Image yours = null!;

    public Color OwnColor { get; set; }

    public Color OtherColor { get; set; }

    public FontFace? WordFont { get; set; }

    public FontFace? NumberFont { get; set; }

    public int Position { get; private set; }

    public int Elo { get; private set; }

    public void Initialize(LeaderboardPlayer player)
    {
        Position = player.Position;
        Elo = player.Elo;
        position.Text = $"{player.Position}.";
        position.Color = player.MyPlayer ? OwnColor : player.Position is >= 1 and <= 3 ? Medals[player.Position - 1] : OtherColor;
        Show(player, $"{player.Elo}", isRanked: true);
    }

    /// <summary>Shows a player who has no position in this season yet.</summary>
    public void InitializeUnknown(LeaderboardPlayer player)
    {
        position.Text = "";
        Show(player, Localization.GetText("arena_ranking_unknown"), isRanked: false);
    }

    private void Show(LeaderboardPlayer player, string rating, bool isRanked)
    {
        string you = Localization.GetText("name_gg");
        string name = TextLabel.AsTyped(player.Name);
        playerName.Text = !player.MyPlayer ? name : player.Name is null ? you : $"{you}: {name}";
        elo.Text = rating;
        elo.Font = isRanked ? NumberFont : WordFont;
        yours.Enabled = player.MyPlayer;
        rank.Enabled = isRanked;
    }
}
