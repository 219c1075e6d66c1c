using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>One use of a skill in a battle. Some skills do not attack enemies, but help allies.</summary>
public sealed record Attack(Skill Skill, ICreature Attacker, IReadOnlyList<ICreature> Targets);
