/*
 * Animates one vertex with two poses at once and checks that the blended offsets add up and that
 * the mesh returns to its rest shape when both blends are 0.
 */
using System.Numerics;

namespace Cinderlot.Client.View.Tests.Animation;

public sealed class MeshAnimatorTests
{
    [Fact]
    public void If_two_poses_of_a_mesh_animation_move_the_same_vertex_their_offsets_are_added()
    {
        using var stage = new Stage();
        SceneObject owner = stage.FirstScene.AddRoot("mesh");
        var mesh = owner.Add<MeshRenderer>();
        Vector3[] rest = mesh.Vertices = [new(1, 1, 5), new(2, 2, 5)];
        MeshAnimatorItem right = Pose(new(1, 0));
        MeshAnimatorItem up = Pose(new(0, 2));
        owner.Add<MeshAnimator>().Items = [right, up];
        stage.Start();
        stage.RunFrames();
        // While no pose is blended in, the animator must leave the very same array in place, not
        // an equal copy.
        Assert.Same(rest, mesh.Vertices);

        right.Blend = 0.5f;
        up.Blend = 1;
        stage.RunFrames();
        // Vertex 1 rests at (2, 2, 5). Half of (1, 0) plus all of (0, 2) gives (2.5, 4, 5); the
        // depth stays unchanged.
        Assert.Equal([rest[0], new(2.5f, 4, 5)], mesh.Vertices);

        right.Blend = 0;
        up.Blend = 0;
        stage.RunFrames();
        Assert.Equal(rest, mesh.Vertices);

        MeshAnimatorItem Pose(Vector2 offset)
        {
            var item = owner.Add<MeshAnimatorItem>();
            item.Indexes = [1];
            item.Verts = [offset];
            return item;
        }
    }
}
