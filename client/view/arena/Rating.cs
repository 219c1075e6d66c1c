using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>Shows the player's league and rating and, in a super league, the position in the ranking or a percentage.</summary>
public sealed class Rating : BaseBindableBehaviour
{
    private TextLabel raitingLabel = null!;
    private TextLabel superLeaguePositionLabel = null!;
    private Image leagueImage = null!;

    public void Initialize(IArenaViewModel arena)
    {
        Bind(arena.Elo, elo => raitingLabel.Text = $"{Helper.GetTextSprite("rank")} {elo}");
        Bind(arena.CurrentLeague, league =>
        {
            if (league is null) return;

            string folder =
                arena.RatingType.Value == RatingType.SuperLeague ? "Textures/Ranks/SuperLeagueWithTextHolder" : "Textures/Ranks";
            leagueImage.Sprite = Helper.GetSprite($"{folder}/{league.IconKey}");
        });
        BindLocalized(() => superLeaguePositionLabel.Text = arena.ShowType.Value switch
        {
            ShowType.None => "",
            ShowType.Percent => $"{arena.ShowValue.Value:P}",
            ShowType.Number => $"{Localization.GetText("arena_top")} {arena.ShowValue.Value}",
        }, arena.ShowType, arena.ShowValue);
    }
}
