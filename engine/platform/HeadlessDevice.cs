using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderlot.Engine.Platform;

/// <summary>A device without a screen, whose properties can be set. It only records the URLs to open.</summary>
public sealed class HeadlessDevice : IDevice
{
    public string ApplicationId { get; set; } = "cinderlot";
    public string ApplicationVersion { get; set; } = typeof(IDevice).Assembly.GetName().Version!.ToString(3);
    public PlatformKind Platform { get; set; }
    public string Model { get; set; } = "Headless";
    public string OperatingSystem { get; set; } = RuntimeInformation.OSDescription;
    public string SystemLanguage { get; set; } = "English";
    public Vector3 Acceleration { get; set; }
    public bool NeverSleep { get; set; }
    public List<string> OpenedUrls { get; } = [];

    /// <summary>The folder for stored files. By default, this is a new temporary folder.</summary>
    public string PersistentDataPath
    {
        get => field ??= Directory.CreateTempSubdirectory("cinderlot-").FullName;
        set;
    }

    public void OpenUrl(string url) => OpenedUrls.Add(url);
}
