global using Brassfold.Cinderlot.Model;
global using Brassfold.Cinderlot.Model.Shared;
global using Brassfold.Cinderlot.Model.Shared.Battle;
global using Brassfold.Cinderlot.Model.Shared.Stats;
global using static Brassfold.Cinderlot.Model.EffectTypeEnum;
global using static Brassfold.Cinderlot.Tests.Shared.TestSkills;
