namespace Cinderlot.Tests.Support;

/// <summary>The resources of a Linux machine that a host may use.</summary>
/// <param name="Handles">The maximum number of open files and connections.</param>
/// <param name="Cores">The numbers of the processor cores, such as 0,1.</param>
public sealed record HostLimits(int Handles, string Cores);
