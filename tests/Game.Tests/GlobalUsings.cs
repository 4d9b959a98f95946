global using CornerOffice.Engine.Tests;
global using Xunit;

// The game has one clock, one scene list and one source of chance: one test at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("CornerOffice.Engine.Tests.GameLogFramework", "CornerOffice.Game.Tests")]
