/*
 * Passes the command-line arguments to BenchmarkDotNet, which runs the benchmarks of
 * BattleBenchmarks.
 */
using BenchmarkDotNet.Running;
using Brassfold.Cinderlot.Bench;

BenchmarkRunner.Run<BattleBenchmarks>(args: args);
