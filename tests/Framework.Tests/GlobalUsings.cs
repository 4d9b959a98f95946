global using System;
global using System.Collections;
global using System.Collections.Generic;
global using System.IO;
global using System.Linq;
global using CornerOffice.Engine;
global using CornerOffice.Engine.Tests;
global using CornerOffice.Framework;
global using Xunit;
global using Random = CornerOffice.Engine.Random;

// The game has only one clock, one scene list and one random number generator, so only one test can run at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("CornerOffice.Engine.Tests.GameLogFramework", "CornerOffice.Framework.Tests")]
