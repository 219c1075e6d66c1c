using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>Shows one of the two squads in the result of an arena fight.</summary>
public sealed class Squad : BaseBindableBehaviour
{
    private readonly List<Hero> heroes = [];

    private TextLabel nicknameText = null!;
    private TextLabel powerText = null!;
    private Hero heroTemplate = null!;

    public void Initialize(ISquad squad)
    {
        Unbind();
        Bind(squad.Nickname, name => nicknameText.Text = TextLabel.AsTyped(name));
        BindLocalized(
            () => powerText.Text = Helper.GetPowerText(squad.Power.Value, $"{Localization.GetText("arena_label_total_power")}:"),
            squad.Power);
        Bind(squad.Heroes, team =>
        {
            heroes.DestroyAll();
            heroes.AddRange(team.Select(hero => heroTemplate.Clone(card => card.Initialize(hero))));
        });
    }
}
