using System.Collections.Concurrent;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Platform;
using SkiaSharp;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Shares decoded images between games, because the images of a map need a hundred megabytes.</summary>
internal sealed class SharedImages(IResourceStore store) : IResourceStore
{
    // The decoded images by path. The garbage collector removes images that no game uses any more.
    private static readonly ConcurrentDictionary<string, WeakReference<Lazy<SKImage>>> Decoded = [];

    public IReadOnlyCollection<string> Paths => store.Paths;

    public T? Load<T>(string path) where T : class => store.Load<T>(path);

    public Sprite GetSprite(string path) => store.GetSprite(path);

    public bool Contains(string path) => store.Contains(path);

    public Task PrepareAsync(IEnumerable<string> paths) => store.PrepareAsync(paths);

    public IReadOnlyList<string> List(string directory) => store.List(directory);

    /// <summary>Returns a new image that uses the shared pixels. The caller must dispose it.</summary>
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
