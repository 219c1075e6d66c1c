using System.Collections;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.ViewModel.Map;
using Account = Brassfold.Common.PlayerPrefsWrapper;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// Covers the unexplored parts of the map with fog. After the car has stopped, explored cells that are no longer in sight get fog of half
/// the density.
/// </summary>
public sealed class FogView : LocationView
{
    private const float Unseen = 1;
    private const float SeenBefore = 0.5f;
    private const float InSight = 0;
    private const float SecondsToClosePerCell = 0.1f;
    private const float DensityPerSecond = 5;

    private readonly Queue<Int2> passedWaypoints = [];

    private SpriteRenderer fog = null!;

    /// <summary>
    /// A copy of the fog that is mirrored at the northern edge of the map, because the camera shows a small area beyond this edge.
    /// </summary>
    private SpriteRenderer fogBeyond = null!;

    [SetByCode]
    private IReadOnlyModelItem<int> sight = null!;

    [SetByCode]
    private FogImage? image;

    // "cells" contains the density of the fog over each cell, which depends on what the car has seen. "shown" contains the density that is
    // visible now. It changes gradually until it is the same as in "cells".
    private float[,] cells = new float[0, 0];
    private float[,] shown = new float[0, 0];

    private long explorer;

    /// <summary>Raised when the car has reached a cell, from which it may see more of the map.</summary>
    public event Action? OnExplored;

    private Int2 CarCell => Location.CarPositionInMatrix.Value;

    [Inject]
    public void Initialize(IMapViewModel map, IGarageModel garage)
    {
        base.Initialize(map);
        sight = garage.CarsStats[CarStatsEnum.Sight];
    }

    /// <summary>
    /// Returns whether the player has ever seen a cell that is at most <paramref name="steps"/> cells away from <paramref name="cell"/>.
    /// </summary>
    public bool IsKnownAround(Int2 cell, int steps)
    {
        for (int x = 0; x < cells.GetLength(0); x++)
            for (int y = 0; y < cells.GetLength(1); y++)
                if (cells[x, y] < Unseen && MapHelper.InRadius(new(x, y), cell, steps)) return true;
        return false;
    }

    protected override void EnterLocation()
    {
        passedWaypoints.Clear();
        cells = Load();
        explorer = Account.Credentials.Id;
        Change(cells, (_, density) => density == InSight ? SeenBefore : density);

        Location.OnPlayerPositionChanged += StartDrive;
        OnUnbind(() => Location.OnPlayerPositionChanged -= StartDrive);
        Bind(Location.CarPositionInMatrix, Explore, cached: false);
        Bind(Map.MovementStopped, OnStop, invokeOnStart: false);
        Stage.Quitting += SaveOnExit;
        OnUnbind(() => Stage.Quitting -= SaveOnExit);

        shown = (float[,])cells.Clone();
        // Release the old image only after the new one has replaced it. If the new one cannot be created, the old one is still on the screen.
        var next = new FogImage(Location.DrawParams);
        Show(next.Paint(shown));
        image?.Dispose();
        image = next;
        fogBeyond.Transform.LocalPosition = new(0, 2 * Location.DrawParams.ChunkSize.Y * Location.DrawParams.ChunksCount.y, 0);
        fogBeyond.Transform.LocalScale = new(1, -1, 1);
    }

    protected override void LeaveLocation()
    {
        base.LeaveLocation();
        cells = shown = new float[0, 0];
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (image is not null) Glide();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        image?.Dispose();
    }

    private static void Change(float[,] cells, Func<Int2, float, float> densityOf)
    {
        for (int x = 0; x < cells.GetLength(0); x++)
            for (int y = 0; y < cells.GetLength(1); y++)
                cells[x, y] = densityOf(new(x, y), cells[x, y]);
    }

    private float[,] Load()
    {
        float[,] unseen = new float[Location.DrawParams.CellsCount.x, Location.DrawParams.CellsCount.y];
        Change(unseen, (_, _) => Unseen);
        return PlayerPrefsWrapper.GetMapFog(Location.Key, unseen);
    }

    private void Show(Sprite painted) => fog.Sprite = fogBeyond.Sprite = painted;

    private void SetAround(Int2 centre, float density) =>
        Change(cells, (cell, before) => MapHelper.InRadius(cell, centre, sight.Value) ? density : before);

    private void Explore(Int2 cell)
    {
        passedWaypoints.Enqueue(cell);
        SetAround(cell, InSight);
        OnExplored?.Invoke();
    }

    private void StartDrive(Int2 cell)
    {
        foreach (Int2 passed in passedWaypoints) SetAround(passed, SeenBefore);
        passedWaypoints.Clear();
        Explore(cell);
    }

    private void OnStop(bool stopped)
    {
        if (!stopped) return;

        Save();
        StartRoutine(CloseTrail());
    }

    /// <summary>Saves the fog if the player closes the game during a drive.</summary>
    private void SaveOnExit()
    {
        // Save the fog only for the player who has explored it. After a rejected login, his map may still be loaded, but the current
        // credentials are no longer his.
        if (Account.Credentials.Id == explorer) Save();
    }

    private void Save() => PlayerPrefsWrapper.SaveMapFog(Location.Key, cells);

    private IEnumerator CloseTrail()
    {
        while (passedWaypoints.Count > 1)
        {
            yield return new WaitSeconds(SecondsToClosePerCell);
            if (passedWaypoints.Count < 2) break;

            SetAround(passedWaypoints.Dequeue(), SeenBefore);
            SetAround(passedWaypoints.Peek(), InSight);

            // Remove the fog around the car again. If the route has passed close to the car's position, the code above may have added fog
            // there.
            SetAround(CarCell, InSight);
        }
    }

    private void Glide()
    {
        int left = int.MaxValue;
        int right = -1;
        int low = int.MaxValue;
        int high = -1;
        float maxChange = Time.Delta * DensityPerSecond;
        Change(shown, (cell, density) =>
        {
            float missing = cells[cell.x, cell.y] - density;
            if (missing == 0) return density;

            left = Math.Min(left, cell.x);
            right = Math.Max(right, cell.x);
            low = Math.Min(low, cell.y);
            high = Math.Max(high, cell.y);
            return MathF.Abs(missing) <= maxChange ? cells[cell.x, cell.y] : density + MathF.Sign(missing) * maxChange;
        });
        if (right >= 0) Show(image!.Paint(shown, new(left, low), new(right, high)));
    }
}
