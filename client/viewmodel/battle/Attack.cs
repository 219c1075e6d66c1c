using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>Who uses what on whom.</summary>
public sealed record Attack(Skill Skill, ICreature Attacker, IReadOnlyList<ICreature> Targets);
