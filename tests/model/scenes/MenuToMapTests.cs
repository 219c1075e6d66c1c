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
    [InlineData("scene again data", false)] // what a trip that lost its connection had got does not count for the next
    [InlineData("data again scene", false)]
    public void The_map_is_entered_when_its_scene_and_its_data_have_come_on_this_trip(string steps, bool arrives)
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

        Assert.Equal(arrives ? typeof(MapState) : null, last?.ToState);
    }
}
