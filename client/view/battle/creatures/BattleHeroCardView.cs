using System.Numerics;
using Brassfold.Cinderlot.View.HeroCard;
using Brassfold.Cinderlot.ViewModel.Battle;
using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>
/// The card of one of the player's heroes in a battle. When the hero uses a skill, the whole card jumps, because the hero's weapon is often
/// not visible on it.
/// </summary>
public sealed class BattleHeroCardView : BaseBindableBehaviour, IFighterView
{
    private static readonly Vector3 ActiveScale = new(1.04f, 1.06f, 1);

    private Image highlightBackground = null!;
    private RectTransform nameRect = null!;
    private AdvancedButton button = null!;

    /// <summary>The plate with the hero's name. A click on it switches automatic fighting on or off.</summary>
    public RectTransform NameRect => nameRect;

    /// <summary>The frame that marks the active hero. It is as large as the card.</summary>
    public RectTransform Frame => highlightBackground.RectTransform;

    /// <summary>Whether it is this hero's turn.</summary>
    [SetByCode]
    public bool Selected { get; private set; }

    [SetByCode]
    public IHeroViewModel ViewModel { get; private set; } = null!;

    public IFightCreatureViewModel Fighter => ViewModel;

    public Vector3 Chest => new(RectTransform.WorldRect.Center, 0);

    public Vector3 Muzzle => Chest with { Y = RectTransform.WorldRect.Max.Y };

    public Vector3 Ground => Muzzle;

    public PersonRenderLayerSetter? PersonRenderLayerSetter => Card.CharacterView.PersonRenderLayerSetter;

    private HeroCardView Card => Get<HeroCardView>()!;

    private AnimatedCharacterView? Figure => PersonRenderLayerSetter?.Get<AnimatedCharacterView>();

    public void Initialize(IHeroViewModel viewModel, IBattleViewModel battle)
    {
        ViewModel = viewModel;
        Card.Initialize(viewModel);
        Figure?.Setup(viewModel);
        button.Setup(OnHeroPress, SoundManager);

        Bind(viewModel.IsCreautreActive, Highlight, cached: false);
        Bind(viewModel.AnimationTrigger, Jump, invokeOnStart: false);
        Bind(viewModel.IsConfused, confused =>
        {
            if (confused) Card.RarityFrameView.SetColor(EffectKinds.ColorOf(EffectTypeEnum.Confusion));
            else Card.RarityFrameView.ResetColor();
        });
        foreach (FightCreatureViewComponent part in GetAllInChildren<FightCreatureViewComponent>(includeInactive: true))
            part.Setup(viewModel, battle);
        Bind(viewModel.Alive, OnAliveChange);
    }

    public void OnHeroPress() => ViewModel.ClickOnCharacter();

    public void SetAutoControl() => ViewModel.SetAutoBattle(true);

    private void Highlight(bool isActive)
    {
        Selected = highlightBackground.Enabled = isActive;
        Transform.LocalScale = isActive ? ActiveScale : Vector3.One;
    }

    private void Jump(string? trigger)
    {
        if (!string.IsNullOrEmpty(trigger)) Get<Animator>()!.Play("leap");
    }

    private void OnAliveChange(bool isAlive)
    {
        if (isAlive) return;

        button.Interactable = false;
        Card.HealthView.Transform.Parent!.Owner.SetActive(false);
        Card.RarityLightView.Get<Image>()!.Material = Stage.Resources.Load<Material>("material/grey");
        Figure?.Freeze();
        PersonRenderLayerSetter?.TurnGrey();
    }
}
