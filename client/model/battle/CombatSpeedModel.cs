using Brassfold.Cinderlot.Model.Fsm.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

public interface ICombatSpeedModel
{
    /// <summary>Whether the player wants battles to run at double speed. This setting is saved on the device.</summary>
    IReadOnlyModelItem<bool> SpeedUpToggle { get; }

    /// <summary>Whether the game runs at double speed. This is only possible in a battle.</summary>
    IReadOnlyModelItem<bool> IsSpeedUp { get; }

    void SetSpeedUpToggle(bool state);
}

/// <summary>Doubles the game speed during battles if the player has switched this on.</summary>
public sealed class CombatSpeedModel : ICombatSpeedModel
{
    private const string PrefsKey = "combat_speed";

    private readonly IMainStateMachine places;
    private readonly FrameClock clock;
    private readonly ModelItem<bool> speedUpToggle = new(OxmirePlayerPrefs.GetBool(PrefsKey));
    private readonly ModelItem<bool> isSpeedUp = new(false);

    public CombatSpeedModel(IMainStateMachine places, FrameClock clock)
    {
        this.places = places;
        this.clock = clock;
        places.OnStateChanged += (_, _, _) => Apply();
    }

    public IReadOnlyModelItem<bool> SpeedUpToggle => speedUpToggle;
    public IReadOnlyModelItem<bool> IsSpeedUp => isSpeedUp;

    public void SetSpeedUpToggle(bool state)
    {
        if (state == speedUpToggle.Value) return;

        speedUpToggle.Set(state);
        OxmirePlayerPrefs.SetBool(PrefsKey, state);
        OxmirePlayerPrefs.Save();
        Apply();
    }

    private void Apply()
    {
        bool on = speedUpToggle.Value && places.CurrentState is IBattleState;
        clock.Scale = on ? 2 : 1;
        isSpeedUp.Set(on);
    }
}
