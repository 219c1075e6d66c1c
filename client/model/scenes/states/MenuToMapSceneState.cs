using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Switches from the town's scene to the map. Waits for both the map's scene and the data from the server.</summary>
public sealed class MenuToMapSceneState(ISceneManager scenes) : DefaultState, ISceneLoadingState
{
    private bool sceneLoaded;
    private bool dataLoaded;

    public static EventArgs DataLoaded { get; } = new("data_loading_state_loading_success");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);

        // The flags may still be set from the last trip.
        sceneLoaded = dataLoaded = false;
        scenes.UnloadMenu();
        scenes.LoadMap();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(DataLoaded)) dataLoaded = true;
        else if (args.Is(SceneLoadingState.LoadingSuccess)) sceneLoaded = true;
        else return base.Event(args);

        return sceneLoaded && dataLoaded ? new Transition<MapState>() : null;
    }
}
