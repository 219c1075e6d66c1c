using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Map;
using NSubstitute;
using SceneLoadingState = Brassfold.Common.Model.Fsm.SceneLoadingState;

namespace Cinderlot.Client.Model.Tests.Scenes;

public sealed class MenuToMapTests
{
    [Theory]
    [InlineData("scene data", true)]
    [InlineData("data scene", true)]
    [InlineData("scene again data", false)] // Data and scenes from before a lost connection are not used for the next attempt.
    [InlineData("data again scene", false)]
    public void The_map_opens_when_both_its_scene_and_its_data_are_loaded(string steps, bool opens)
    {
        using var stage = new Stage();
        var state = new MenuToMapSceneState(Substitute.For<ISceneManager>());
        ITransition<IState>? last = null;

        state.OnEnter(null);
        foreach (string step in steps.Split(' '))
        {
            if (step == "again") state.OnEnter(null);
            else last = state.Event(step == "scene" ? SceneLoadingState.LoadingSuccess : MenuToMapSceneState.DataLoaded);
        }

        Assert.Equal(opens ? typeof(MapState) : null, last?.ToState);
    }
}
