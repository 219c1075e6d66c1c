using Brassfold.Cinderlot.ViewModel.Battle;
using IHeroViewModel = Brassfold.Cinderlot.ViewModel.HeroCard.IHeroViewModel;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The result of a won battle. It shows the squad and the reward.</summary>
public sealed class VictoryView : ResultView
{
    private readonly List<RewardTrayView> trays = [];

    private StaticCharacterView[] heroes = [];
    private RectTransform squad = null!;

    /// <summary>Horizontal offsets that centre a squad of one, two, three or four heroes.</summary>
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
        // Put defenders last. The last position is at the back right, where a defender's shield covers no other hero.
        IHeroViewModel[] standing = [.. winners.OrderBy(hero => hero.Role == CharacterRoleEnum.Defender)];
        for (int i = 0; i < heroes.Length; i++) heroes[i].Show(standing.ElementAtOrDefault(i)?.AppearanceKey);
        if (standing.Length > 0) squad.AnchoredPosition = new(offsets[Math.Min(standing.Length, offsets.Length) - 1], 0);
    }
}
