using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Lets the player run battles at double speed.</summary>
public sealed class CombatSpeedView : BaseBindableBehaviour
{
    private Toggle toggle = null!;

    [Inject]
    public void Initialize(ICombatSpeedModel model)
    {
        toggle.OnValueChanged.Add(model.SetSpeedUpToggle);
        toggle.Owner.GetOrAdd<AdvancedButton>().Setup(SoundManager);
        Bind(model.SpeedUpToggle, toggle.SetSilently);
    }
}
