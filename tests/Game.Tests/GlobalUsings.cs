global using CornerOffice.Engine.Tests;
global using Xunit;

// The game has only one clock, one scene list and one random generator, so tests must run one after the other.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("CornerOffice.Engine.Tests.GameLogFramework", "CornerOffice.Game.Tests")]
