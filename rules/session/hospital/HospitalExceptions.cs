namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Thrown if the hero is not in the hospital.</summary>
public sealed class HospitalHeroNotFoundException(string operation) : Exception(operation + ". cant find hero");

/// <summary>Thrown if the hero still has to stay too long for the requested action.</summary>
public sealed class HospitalHeroNotReadyException(string message) : Exception(message);
