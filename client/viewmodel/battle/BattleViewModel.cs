using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;
using EnrageParams = Brassfold.Cinderlot.Model.Shared.Battle.EnrageParams;
using IEnrageContainer = Brassfold.Cinderlot.Model.Shared.Battle.IEnrageContainer;

namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface IBattleViewModel : IInteractableViewModel
{
    /// <summary>Raised when the player clicks a portrait in the turn order. The creature and all its portraits then blink.</summary>
    event Action<ICreature> OnCreatureBlink;

    /// <summary>Raised when a creature starts an attack. The hit follows after <see cref="AttackDelay"/>.</summary>
    event Action<Attack> OnAttack;

    IReadOnlyModelItem<string?> MonstersSkillSceneVFX { get; }
    IReadOnlyModelItem<string?> HeroesSkillSceneVFX { get; }
    IReadOnlyModelItem<bool> BackgrountVisibility { get; }
    IReadOnlyModelItem<bool> IsBattleInitialized { get; }
    IReadOnlyModelItem<string?> BackgroundKey { get; }
    IReadOnlyModelItem<EnrageParams?> CurrentEnrage { get; }
    IEnrageContainer? EnrageContainer { get; }
    float AttackDelay { get; }
    float PointerSpeed { get; }
    float DamageDisplaySpeed { get; }
    float DelayBetweenSkillVFX { get; }

    /// <summary>
    /// Informs the battle that the portraits of the turn order have moved. The battle waits for this call after each turn.
    /// </summary>
    void QueueUpdateIsOver();

    void CreatureClick(ICreature creature);
}

/// <summary>View-model of the battle screen. It selects the background and reports each attack to the views.</summary>
public sealed class BattleViewModel : StateMachineViewModel<IBattleState>, IBattleViewModel
{
    private readonly IBattleModel battle;
    private readonly IMapModel map;
    private readonly ModelItem<string?> backgroundKey = new(null);

    public BattleViewModel(
        IReadOnlyMainStateMachine places, IBattleModel battle, IToastNotificationsViewModelInternal toasts, IMapModel map)
        : base(places)
    {
        this.battle = battle;
        this.map = map;
        battle.AISkipStep += () => toasts.AddToast("auto_control_wait");
        battle.OnStartApplyEffect += RaiseAttack;
        BindWithoutArgument(battle.BackgroundKey, UpdateBackgroundKey);
    }

    public event Action<ICreature>? OnCreatureBlink;
    public event Action<Attack>? OnAttack;

    public IReadOnlyModelItem<bool> IsInteractive { get; } = new ModelItem<bool>(false);
    public IReadOnlyModelItem<string?> MonstersSkillSceneVFX => battle.MonstersSkillSceneVFX;
    public IReadOnlyModelItem<string?> HeroesSkillSceneVFX => battle.HeroesSkillSceneVFX;
    public IReadOnlyModelItem<bool> BackgrountVisibility => battle.BattleStarted;
    public IReadOnlyModelItem<bool> IsBattleInitialized => battle.IsBattleInitialized;
    public IReadOnlyModelItem<string?> BackgroundKey => backgroundKey;
    public IReadOnlyModelItem<EnrageParams?> CurrentEnrage => battle.CurrentEnrage;
    public IEnrageContainer? EnrageContainer => battle.BattleProcess?.EnrageContainer;
    public float AttackDelay => battle.AttackDelay;
    public float PointerSpeed => battle.PointerSpeed;
    public float DamageDisplaySpeed => battle.DamageDisplaySpeed;
    public float DelayBetweenSkillVFX => battle.DelayBetweenSkillVFX;

    public void QueueUpdateIsOver() => battle.QueueUpdateIsOver();

    public void CreatureClick(ICreature creature) => OnCreatureBlink?.Invoke(creature);

    protected override void Enter() => UpdateBackgroundKey();

    protected override void Exit() => backgroundKey.Set(null);

    private void RaiseAttack()
    {
        if (battle.SelectedSkill.Value is { } skill && battle.CurrentActiveCreature.Value is { } attacker)
            OnAttack?.Invoke(new(skill, attacker.CreatureModel, [.. battle.Targets.Select(target => target.CreatureModel)]));
    }

    /// <summary>
    /// Uses the background defined for this battle. If there is none, uses the one that the map has chosen for the car's cell, and keeps it
    /// until the player leaves the battle.
    /// </summary>
    private void UpdateBackgroundKey()
    {
        if (!string.IsNullOrEmpty(battle.BackgroundKey.Value))
            backgroundKey.Set(battle.BackgroundKey.Value);
        else if (map.CurrentLocation.Value is not null && string.IsNullOrEmpty(backgroundKey.Value))
            backgroundKey.Set(map.GetBattleBackgroundKey());
    }
}
