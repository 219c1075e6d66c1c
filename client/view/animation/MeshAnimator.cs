using System.Numerics;

namespace Brassfold.Common.View;

/// <summary>Bends the mesh beside it into the poses of its items; where they share a vertex, they add up.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class MeshAnimator : Behaviour
{
    private MeshRenderer? mesh;
    private Vector3[] origVerts = [];
    private float[] blendsMem = [];

    public MeshAnimatorItem[] Items { get; set; } = [];

    protected override void OnStarted()
    {
        mesh = Get<MeshRenderer>();
        origVerts = [.. mesh?.Vertices ?? []];
        blendsMem = new float[Items.Length];
    }

    protected override void OnLateFrame()
    {
        for (int i = 0; mesh is not null && i < Items.Length; i++)
        {
            if (Items[i].Blend == blendsMem[i]) continue;

            AnimateVerts(mesh);
            return;
        }
    }

    private void AnimateVerts(MeshRenderer mesh)
    {
        Vector3[] vertices = [.. origVerts];
        for (int i = 0; i < Items.Length; i++)
        {
            MeshAnimatorItem pose = Items[i];
            blendsMem[i] = pose.Blend;
            foreach ((int vertex, Vector2 offset) in pose.Indexes.Zip(pose.Verts)) vertices[vertex] += new Vector3(offset * pose.Blend, 0);
        }

        mesh.Vertices = vertices;
    }
}

/// <summary>A pose of a <see cref="MeshAnimator"/>, and how far the mesh is bent into it.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class MeshAnimatorItem : Behaviour
{
    public float Blend { get; set; }

    /// <summary>The vertices that the pose moves.</summary>
    public int[] Indexes { get; set; } = [];

    /// <summary>How far each of them goes at full weight.</summary>
    public Vector2[] Verts { get; set; } = [];
}
