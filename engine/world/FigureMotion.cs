using System.Numerics;

namespace Cinderlot.Engine.Drawing;

/// <summary>Moves the joints of a figure through the steps of a movement.</summary>
internal sealed class FigureMotion(Figure figure)
{
    private const float FloatHeight = 10;

    private readonly float[] angles = new float[figure.Bones.Length];
    private readonly float[] stepStart = new float[figure.Bones.Length];
    private int step;
    private float elapsed;
    private float floatShare;

    public Move? Move { get; private set; }

    /// <summary>The opacity of the shadow: 1 while the figure is alive, decreasing to 0 when it dies.</summary>
    public float Standing => Move is { End: MoveEnd.Hold } ? 1 - Progress : 1;

    private float Progress => Math.Min(1, elapsed / Move!.Steps[step].Seconds);

    public void Play(string name)
    {
        Move = figure.Poses.FindMove(name == "attack" ? figure.Attack : name);
        step = 0;
        elapsed = 0;
        angles.CopyTo(stepStart, 0);
    }

    /// <summary>
    /// Turns the joints to a pose immediately. If this kind of figure does not have the pose, the joints are not turned, as in the figure's
    /// SVG file.
    /// </summary>
    public void SetPose(string pose) => Turn(joint => figure.Angle(pose, joint));

    public void Turn(Func<string, float> degrees)
    {
        for (int i = 0; i < angles.Length; i++) angles[i] = degrees(figure.Bones[i].Id);
    }

    /// <summary>Advances the movement. Returns false if it has ended.</summary>
    public bool Advance(float seconds)
    {
        if (Move is null || (Move.End == MoveEnd.Hold && step == Move.Steps.Length - 1 && Progress >= 1)) return false;

        elapsed += seconds;
        Pose();
        while (Move is not null && elapsed >= Move.Steps[step].Seconds && NextStep()) Pose();
        return true;
    }

    /// <summary>
    /// Returns the matrix that moves a part of the figure from its original position on the page to its position in the current pose.
    /// </summary>
    public Matrix3x2 MatrixOf(int index)
    {
        Figure.Bone bone = figure.Bones[index];
        float radians = float.DegreesToRadians(figure.FacesLeft ? -angles[index] : angles[index]);
        Matrix3x2 own = Matrix3x2.CreateRotation(radians, bone.Pivot);
        if (bone.Parent >= 0) return own * MatrixOf(bone.Parent);
        return figure.Kind == "flyer" && !bone.IsShadow ? own * Matrix3x2.CreateTranslation(0, floatShare * FloatHeight) : own;
    }

    private bool NextStep()
    {
        bool isLast = step == Move!.Steps.Length - 1;
        if (isLast && Move.End == MoveEnd.Hold) return false;

        float over = elapsed - Move.Steps[step].Seconds;
        if (isLast && Move.End == MoveEnd.Idle) Play("idle");
        else step = (step + 1) % Move.Steps.Length;

        elapsed = over;
        angles.CopyTo(stepStart, 0);
        return Move is not null;
    }

    private void Pose()
    {
        MoveStep target = Move!.Steps[step];

        // The movements of a dying figure accelerate. All others start and end slowly.
        float eased = Move.End == MoveEnd.Hold ? Progress * Progress : (1 - MathF.Cos(Progress * MathF.PI)) / 2;
        floatShare = Move.End == MoveEnd.Loop ? target.Share * MathF.Sin(Progress * MathF.PI) : 0;
        for (int i = 0; i < angles.Length; i++)
            angles[i] = float.Lerp(stepStart[i], figure.Poses.Angle(figure.Kind, target.Pose, figure.Bones[i].Id) * target.Share, eased);
    }
}
