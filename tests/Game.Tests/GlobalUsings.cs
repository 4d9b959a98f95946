global using System;
global using System.Collections;
global using System.Collections.Generic;
global using System.IO;
global using System.Linq;
global using CornerOffice.Abilities;
global using CornerOffice.Character;
global using CornerOffice.Combat;
global using CornerOffice.Enemies;
global using CornerOffice.Engine;
global using CornerOffice.Engine.Tests;
global using CornerOffice.Flow;
global using CornerOffice.Framework;
global using CornerOffice.LevelBuilder;
global using CornerOffice.Meta;
global using CornerOffice.Moves;
global using CornerOffice.Port;
global using CornerOffice.Presentation;
global using CornerOffice.Sound;
global using CornerOffice.States;
global using CornerOffice.Story;
global using CornerOffice.Tower;
global using CornerOffice.Units;
global using CornerOffice.Weapons;
global using Xunit;
global using Random = CornerOffice.Engine.Random;

// The game has one clock, one scene list and one source of chance: one test at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
