using System.Diagnostics;
using Cinderlot.Tests.Support;

namespace Tarnel.Tests;

/// <summary>Starts the scripts of the independent peer, which is written in Python.</summary>
internal static class PeerProgram
{
    public static Process Start(string script, params IEnumerable<string> arguments) =>
        Python.Start([Path.Combine(Bytes.PeerFolder, script), .. arguments]);
}
