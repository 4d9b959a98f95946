global using CornerOffice.Tests;
