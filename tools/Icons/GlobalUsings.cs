global using System;
global using System.Collections.Generic;
global using System.IO;
global using System.Linq;
global using CornerOffice.Abilities;
global using CornerOffice.Engine;
global using CornerOffice.Flow;
global using CornerOffice.States;
