using Brassfold.Cinderlot.ViewModel.Battle;
using IHeroViewModel = Brassfold.Cinderlot.ViewModel.HeroCard.IHeroViewModel;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows the squad that has won, and what the fight has earned.</summary>
public sealed class VictoryView : ResultView
{
    private readonly List<RewardTrayView> trays = [];

    private StaticCharacterView[] heroes = [];
    private RectTransform squad = null!;

    /// <summary>How far to the right one, two, three or four people must go to stand in the middle.</summary>
    private float[] offsets = [];

    private RewardTrayView rewardTemplate = null!;
    private TextLabel fallenText = null!;

    protected override string Fanfare => AllSounds.Play.MusicVictory;

    [Inject]
    public void Initialize(IVictoryViewModel viewModel)
    {
        base.Initialize(viewModel);
        Bind(viewModel.TextReward, ShowReward);
        BindToChangeCollection(viewModel.Heroes, ShowHeroes);
        BindToChangeCollection(viewModel.Fallen, ShowFallen);
    }

    private void ShowFallen(IReadOnlyList<string> names) => fallenText.Text = names.Count == 0
        ? ""
        : Localization.GetText("battle_result_victory_fallen", string.Join(", ", names.Select(name => HeroNames.Show(name, Localization))));

    private void ShowReward(IReadOnlyDictionary<CurrencyEnum, int>? reward)
    {
        trays.DestroyAll();
        foreach ((CurrencyEnum currency, int amount) in reward ?? new Dictionary<CurrencyEnum, int>())
        {
            RewardTrayView tray = rewardTemplate.Clone();
            tray.Show(currency, amount, Localization.GetText($"{currency.LowerName()}_name"));
            trays.Add(tray);
        }
    }

    private void ShowHeroes(IReadOnlyList<IHeroViewModel> winners)
    {
        // The last place is at the back right, where a shield hides nobody.
        IHeroViewModel[] standing = [.. winners.OrderBy(hero => hero.Role == CharacterRoleEnum.Defender)];
        for (int i = 0; i < heroes.Length; i++) heroes[i].Show(standing.ElementAtOrDefault(i)?.AppearanceKey);
        if (standing.Length > 0) squad.AnchoredPosition = new(offsets[Math.Min(standing.Length, offsets.Length) - 1], 0);
    }
}
