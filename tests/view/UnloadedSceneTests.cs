using System.Runtime.CompilerServices;

namespace Cinderlot.Client.View.Tests;

/// <summary>Finds bindings that keep an unloaded scene in memory. A single one is sufficient to keep thousands of views.</summary>
public sealed class UnloadedSceneTests
{
    [Fact]
    public void No_view_remains_in_memory_after_its_scene_was_unloaded()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().Squad(10));
        var field = new TestBattle(game);
        Assert.Empty(FindLeftovers(game, () => field.Depart()));
        Assert.Empty(FindLeftovers(game, () => field.Attack("squad_litter")));
        Assert.Empty(FindLeftovers(game, () =>
        {
            field.KillEnemies().Fight();
            field.Leave();
        }));
    }

    private static IEnumerable<string> FindLeftovers(TestClient game, Action leave)
    {
        List<WeakReference> left = FindViews(game);
        Assert.True(left.Count > 300);
        leave();
        game.Settle();
        game.Stage.RunFor(1);

        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return left.Select(view => view.Target).OfType<Behaviour>().Select(view => view.GetType().Name).Distinct();
    }

    /// <summary>
    /// Returns weak references to the views of the loaded scenes, except for the common scene, which stays loaded. Not inlined, so that no
    /// reference on the test's stack keeps a view in memory.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<WeakReference> FindViews(TestClient game) =>
    [
        .. from scene in game.Stage.Scenes.Loaded
           where scene.Name != SceneManager.COMMON_SCENE_NAME
           from view in scene.GetAll<Behaviour>()
           select new WeakReference(view),
    ];
}
