using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the map of one location for <see cref="Stuff"/>.</summary>
public interface ILocationReceiver
{
    string FileName { get; }

    /// <summary>The map of the location, or null until the file has been read.</summary>
    LocationSettingsResponse? Item { get; }

    Task ReceiveAsync(IStorage storage);
}

/// <summary>Reads the map of one location from its binary file.</summary>
public sealed class LocationReceiver(string fileName) : ILocationReceiver
{
    public string FileName => fileName;

    public LocationSettingsResponse? Item { get; private set; }

    public Task ReceiveAsync(IStorage storage) => LoadMapAsync(storage.GetFile(FileName));

    public async Task LoadMapAsync(IStorageFile container)
    {
        await using Stream stream = container.OpenRead();
        Item = LocationSettingsResponse.Parser.ParseFrom(stream);
    }
}
