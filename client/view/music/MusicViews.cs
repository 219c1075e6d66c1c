using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Common.View.Fsm;

namespace Brassfold.Cinderlot.View;

/// <summary>Starts the music of the town, which continues in all buildings.</summary>
public sealed class MusicDowntownView : StateMachineView<IMainMenuState>
{
    protected override void Enter() => PlaySound(AllSounds.Play.MusicDowntown);
}

/// <summary>Starts the music of the map.</summary>
public sealed class MusicExpeditionView : StateMachineView<IMapState>
{
    protected override void Enter() => PlaySound(AllSounds.Play.MusicExpedition);
}

/// <summary>Starts the music of a battle.</summary>
public sealed class MusicCombatView : StateMachineView<ICombatState>
{
    protected override void Enter() => PlaySound(AllSounds.Play.MusicCombat);
}
