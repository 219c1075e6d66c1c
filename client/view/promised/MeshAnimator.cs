using System.Numerics;

namespace Brassfold.Common.View;

/// <summary>
/// Deforms the mesh on the same object according to the poses in <see cref="Items"/> and their weights. If several poses move a vertex,
/// their offsets are added.
/// </summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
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

/// <summary>A pose of a <see cref="MeshAnimator"/> and its weight.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class MeshAnimatorItem : Behaviour
{
    public float Blend { get; set; }

    /// <summary>The indexes of the vertices that the pose moves.</summary>
    public int[] Indexes { get; set; } = [];

    /// <summary>The offset of each vertex in <see cref="Indexes"/> at full weight.</summary>
    public Vector2[] Verts { get; set; } = [];
}
