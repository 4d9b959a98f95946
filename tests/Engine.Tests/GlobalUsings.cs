global using System;
global using System.Collections;
global using System.Collections.Generic;
global using System.IO;
global using System.Linq;
global using CornerOffice.Engine;
global using Xunit;
global using Random = CornerOffice.Engine.Random;

// The game has only one clock, one list of scenes and one random number generator, so only one test can run at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("CornerOffice.Engine.Tests.GameLogFramework", "CornerOffice.Engine.Tests")]
