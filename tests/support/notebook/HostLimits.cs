namespace Cinderlot.Tests.Support;

/// <summary>The part of a Linux machine that a host may use.</summary>
/// <param name="Handles">How many files and connections the system lets it open.</param>
/// <param name="Cores">Their numbers, such as 0,1.</param>
public sealed record HostLimits(int Handles, string Cores);
