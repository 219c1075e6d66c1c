using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Common.View.Bindings;
using Brassfold.Common.View.Fsm;
using Brassfold.Common.ViewModel.Fsm;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Determines which state of the game, such as an open window, a view or view-model belongs to.</summary>
public static class StateViews
{
    private static readonly Type[] Followers = [typeof(StateMachineViewModel<>), typeof(NestedStateMachineView<>)];

    /// <summary>
    /// Returns the state type of a <see cref="StateMachineViewModel{TState}"/> or <see cref="NestedStateMachineView{TState}"/>, or null for
    /// all other classes.
    /// </summary>
    public static Type? StateFollowedBy(Type? type) =>
        type is null ? null
        : type.IsGenericType && Followers.Contains(type.GetGenericTypeDefinition()) ? type.GenericTypeArguments[0]
        : StateFollowedBy(type.BaseType);

    /// <summary>
    /// Returns the loaded views that belong to the given window. An entry state usually means that no window is open. In this case, also
    /// returns the views of the place where the player is, such as the town or the map.
    /// </summary>
    public static IEnumerable<BaseBindableBehaviour> ViewsFor(this Stage stage, IState window, IState place)
    {
        foreach (BaseBindableBehaviour view in stage.Views<BaseBindableBehaviour>())
        {
            Type? state = StateFollowedBy(((view as ActivableView)?.FollowedViewModel ?? (object)view).GetType());
            if (state is null || state == typeof(ITutorialState)) continue;
            if (state.IsInstanceOfType(window) || (window is IEntryState && state.IsInstanceOfType(place))) yield return view;
        }
    }
}
