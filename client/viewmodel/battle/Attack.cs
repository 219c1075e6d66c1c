using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>The use of a skill in a battle.</summary>
public sealed record Attack(Skill Skill, ICreature Attacker, IReadOnlyList<ICreature> Targets);
