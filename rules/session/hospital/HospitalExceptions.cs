namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Thrown if the hero is not in the hospital.</summary>
public sealed class HospitalHeroNotFoundException(string operation) : Exception(operation + ". cant find hero");

/// <summary>Thrown if the hero must still stay in the hospital for longer than the requested action allows.</summary>
public sealed class HospitalHeroNotReadyException(string message) : Exception(message);
