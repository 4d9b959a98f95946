global using System;
global using System.Collections;
global using System.Collections.Generic;
global using System.IO;
global using System.Linq;
global using CornerOffice.Engine;
global using CornerOffice.Framework;
global using CornerOffice.Sound;
global using Random = CornerOffice.Engine.Random;
