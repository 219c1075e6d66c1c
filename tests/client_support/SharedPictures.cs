using System.Collections.Concurrent;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Platform;
using SkiaSharp;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Spares games that visit the same land the work and the room of a hundred megabytes each.</summary>
internal sealed class SharedPictures(IResourceStore store) : IResourceStore
{
    // What no game shows any more goes with the next full collection of garbage.
    private static readonly ConcurrentDictionary<string, WeakReference<Lazy<SKImage>>> Decoded = [];

    public IReadOnlyCollection<string> Paths => store.Paths;

    public T? Load<T>(string path) where T : class => store.Load<T>(path);

    public Sprite Picture(string path) => store.Picture(path);

    public bool Contains(string path) => store.Contains(path);

    public Task PrepareAsync(IEnumerable<string> paths) => store.PrepareAsync(paths);

    public IReadOnlyList<string> List(string directory) => store.List(directory);

    /// <summary>An image of its own, which the asker disposes of, on the shared pixels.</summary>
    public SKImage Decode(string path)
    {
        Lazy<SKImage> shared = Share(path);
        return SKImage.FromPixels(shared.Value.PeekPixels(), (_, user) => GC.KeepAlive(user), shared);
    }

    private Lazy<SKImage> Share(string path)
    {
        WeakReference<Lazy<SKImage>> slot = Decoded.GetOrAdd(path, _ => new(null!));
        lock (slot)
        {
            if (!slot.TryGetTarget(out Lazy<SKImage>? shared)) slot.SetTarget(shared = new(() => store.Decode(path)));
            return shared;
        }
    }
}
