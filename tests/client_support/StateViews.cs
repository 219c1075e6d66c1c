using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Common.View.Bindings;
using Brassfold.Common.View.Fsm;
using Brassfold.Common.ViewModel.Fsm;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Finds out which state a view or a view-model follows.</summary>
public static class StateViews
{
    private static readonly Type[] Followers = [typeof(StateMachineViewModel<>), typeof(NestedStateMachineView<>)];

    /// <summary>The state in which this class is active, or null if the class follows no state.</summary>
    public static Type? StateFollowedBy(Type? type) =>
        type is null ? null
        : type.IsGenericType && Followers.Contains(type.GetGenericTypeDefinition()) ? type.GenericTypeArguments[0]
        : StateFollowedBy(type.BaseType);

    /// <summary>
    /// Returns the loaded views that show a window. If the place shows no window yet, these include the views of the place itself.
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
